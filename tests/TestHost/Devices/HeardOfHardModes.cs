namespace Yorunami.TestHost;

/// <summary>Whoever has come far is not told again that hard quests have opened.</summary>
internal sealed class HeardOfHardModes : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        if (account.Kind is Prepared.MidGame or Prepared.Full) Preferences.SetText("OPENED_HARD_QUESTS", ",1,2,3,4,5,6,7,");
    }
}
