using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>Sora is the master of a guild that asks for approval. Umi is its member, Kaze belongs to none.</summary>
public abstract class GuildTest : ServerTest
{
    protected const string Prose = "よるの波にのって、のんびり。";

    protected GuildTest()
    {
        (Umi, Kaze) = (Join("ウミ"), Join("カゼ"));
        Array.ForEach([Sora, Umi, Kaze], GrowUp);
        Id = (int)Found(Sora, "夜の波").Update["society"]!["societyId"]!;
        Ask(Umi, ApiPaths.GUILD_APPLY_GUILD);
        Accept(Sora, Umi);
        Array.ForEach([Sora, Umi], client => client.TakePushes());
    }

    protected BareClient Umi { get; }

    protected BareClient Kaze { get; }

    protected int Id { get; }

    internal static Reply Found(BareClient client, string societyName, string description = Prose, string icon = "GuildIcon02") =>
        client.Ask(ApiPaths.GUILD_CREATE_GUILD, new { icon, societyName, description, message = Prose, flag = 1 });

    protected static IEnumerable<int> PushesOf(BareClient client) => [.. client.TakePushes().Select(push => (int)push["type"]!)];

    protected static IEnumerable<int> NewsOf(BareClient client) =>
        client.Ask(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE).Answer["societyDynamicMsgList"]!.AsArray()
            .Select(news => (int)news!["messageType"]!);

    internal static IEnumerable<string> Names(JsonNode? records) => records!.AsArray().Select(record => (string)record!["name"]!);

    protected void GrowUp(BareClient client) => Server.Change(client.PlayerId, player => (player.Rank, player.Gold) = (8, 60000));

    /// <summary>About Sora's guild, with whatever any of its requests may need.</summary>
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
