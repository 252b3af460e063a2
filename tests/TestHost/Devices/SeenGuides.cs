namespace Yorunami.TestHost;

/// <summary>
/// Whoever is past the tutorial has seen the pages that a screen shows at its first opening, and the news of what is open.
/// </summary>
internal sealed class SeenGuides : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        if (account.Kind != Prepared.New) Set(PlayerPrefsData.MIntType.guideStep, int.MaxValue);
        if (account.Kind >= Prepared.MidGame) Set(PlayerPrefsData.MIntType.isShowOpenGuild, 1);

        void Set(PlayerPrefsData.MIntType preference, int value) => Preferences.SetInt($"{account.PlayerId}{preference}", value);
    }
}
