namespace Yorunami.Server;

/// <summary>
/// Tells a client of its own guild. An open chat leaves the guild's tab each time, so the client is told only what it cannot
/// do without: the guild screen asks for the rest.
/// </summary>
internal sealed class GuildUpdates(Guilds guilds, GuildForms forms, Updates updates, Pushes pushes) : Feature, IGuildWatcher
{
    public const string Key = "society";

    private const int Joined = 22, Left = 23;

    public override void AddSections(Sections sections) =>
        sections.Add(Key, player => guilds.GuildOf(player.Id) is { } guild ? forms.Whole(guild) : null);

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["societyId"] = guilds.GuildIdOf(player.Id);

    public void OnJoined(Guild guild, int playerId) => Push(playerId, Joined, () => WireJson.Write(forms.Whole(guild)));

    public void OnLeft(Guild guild, int playerId) => Push(playerId, Left, () => "");

    private void Push(int playerId, int type, Func<string> content)
    {
        if (Player.IsPerson(playerId))
        {
            pushes.Send(playerId, new Push(ConnectionKind.Main, type, content()));
            updates.Send(playerId, PlayerRecord.Key);
        }
    }
}
