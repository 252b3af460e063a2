using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// A test of guilds. Sora is the master of one that takes nobody in without her approval. Umi is a member of it, and Kaze has no
/// guild.
/// </summary>
public abstract class GuildTest : ServerTest
{
    protected const string Prose = "よるの波にのって、のんびり。";

    /// <summary>The types of the pushes that tell a player that they have joined or left a guild.</summary>
    protected const int HasJoined = 22, HasLeft = 23;

    protected GuildTest()
    {
        Umi = Join("ウミ");
        Kaze = Join("カゼ");
        Array.ForEach([Sora, Umi, Kaze], GrowUp);
        Id = (int)Found(Sora, "夜の波").Update["society"]!["societyId"]!;
        Ask(Umi, ApiPaths.GUILD_APPLY_GUILD);
        Accept(Sora, Umi);
        Array.ForEach([Sora, Umi], client => client.TakePushes());
    }

    protected BareClient Umi { get; }

    protected BareClient Kaze { get; }

    /// <summary>The id of Sora's guild.</summary>
    protected int Id { get; }

    internal static Reply Found(BareClient client, string societyName, string description = Prose, string icon = "GuildIcon02") =>
        client.Ask(ApiPaths.GUILD_CREATE_GUILD, new { icon, societyName, description, message = Prose, flag = 1 });

    /// <summary>Takes the client's pushes.</summary>
    /// <returns>Their types.</returns>
    protected static IEnumerable<int> PushesOf(BareClient client) => [.. client.TakePushes().Select(push => (int)push["type"]!)];

    /// <summary>Asks what has happened about guilds while the player was away.</summary>
    private protected static IEnumerable<GuildNewsKind> NewsOf(BareClient client) =>
        client.Ask(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE).Answer["societyDynamicMsgList"]!.AsArray()
            .Select(news => (GuildNewsKind)(int)news!["messageType"]!);

    internal static IEnumerable<string> Names(JsonNode? records) => records!.AsArray().Select(record => (string)record!["name"]!);

    /// <summary>Gives the player the rank and the gold to found a guild.</summary>
    protected void GrowUp(BareClient client) => Server.Change(client.PlayerId, player =>
    {
        player.Rank = 8;
        player.Gold = 60000;
    });

    /// <summary>Sends a request about Sora's guild, with all parameters that any such request may need.</summary>
    /// <param name="whom">The player whom the request concerns, such as an applicant.</param>
    protected Reply Ask(BareClient client, string path, BareClient? whom = null, bool autoApprove = true)
    {
        var id = whom?.PlayerId;
        return client.Ask(path, new
        {
            societyId = Id, applicantId = id, applyedId = id, appointedId = id, masterPlayerId = client.PlayerId,
            playerId = path == ApiPaths.GUILD_MASTER_AGREE ? id : client.PlayerId,
            icon = "GuildIcon05", description = Prose, publicInformation = "一行めです。\n二行めです。", flag = 3, autoApprove,
        });
    }

    protected Reply Accept(BareClient master, BareClient applicant) => Ask(master, ApiPaths.GUILD_MASTER_AGREE, applicant);

    protected List<int> Members() => Server.Do(() => Server.Get<Guilds>().MemberIdsOf(Id));
}
