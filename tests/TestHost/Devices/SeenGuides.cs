namespace Yorunami.TestHost;

/// <summary>Notes that a player past the tutorial has seen the guide pages that screens show when first opened.</summary>
internal sealed class SeenGuides : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        if (account.Kind == Prepared.New) return;
        Preferences.SetInt($"{account.PlayerId}{PlayerPrefsData.MIntType.guideStep}", int.MaxValue);
    }
}
