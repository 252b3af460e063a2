namespace Yorunami.TestHost;

/// <summary>Notes that a player who has come far has already been told of the hard quests' opening.</summary>
internal sealed class HeardOfHardModes : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        if (account.Kind is Prepared.MidGame or Prepared.Full) Preferences.SetText("OPENED_HARD_QUESTS", ",1,2,3,4,5,6,7,");
    }
}
