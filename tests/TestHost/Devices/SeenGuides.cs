namespace Yorunami.TestHost;

/// <summary>Whoever is past the tutorial has seen the pages that a screen shows at its first opening.</summary>
internal sealed class SeenGuides : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        if (account.Kind == Prepared.New) return;
        Preferences.SetInt($"{account.PlayerId}{PlayerPrefsData.MIntType.guideStep}", int.MaxValue);
    }
}
