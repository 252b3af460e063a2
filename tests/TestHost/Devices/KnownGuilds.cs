namespace Yorunami.TestHost;

/// <summary>Whoever has played for a while has been told that guilds are open.</summary>
internal sealed class KnownGuilds : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        if (account.Kind is Prepared.MidGame or Prepared.Full)
            Preferences.SetInt($"{account.PlayerId}{PlayerPrefsData.MIntType.isShowOpenGuild}", 1);
    }
}
