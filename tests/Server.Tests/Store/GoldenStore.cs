using System.IO.Compression;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Yorunami.Server.Tests;

/// <summary>
/// A store as this game writes it: a lively city, a player who has come as far as one can, and another who has something in every
/// property that can be stored.
/// </summary>
internal sealed class GoldenStore
{
    /// <summary>With which the former logs in, the first person of the store.</summary>
    public const string Code = "golden";

    private static readonly Type[] States =
    [
        .. typeof(Player).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(StoredAttribute)) && !type.IsAssignableTo(typeof(Deed))),
    ];

    private int last;

    public static void Take(string path)
    {
        using var server = new TestServer(townspeople: Townspeople.Lively);
        var account = server.Prepare(Prepared.Full, draft =>
        {
            draft.Player.Account.CodeDigests.Add(Secrecy.Digest(Code));
            draft.JoinRaidGuild();
            draft.LeaveRaidRewards();
            Neighbours.BefriendTheFirst(draft, 5);
            Neighbours.HaveLiked(draft, "ソラ");
            Neighbours.HaveAsked(draft, "ミケ");
            RadioLikes.Give(draft, 1, 2);
            Daybook.GetMailOfEveryKind(draft);
        });
        server.IssueHandover(account);
        server.Do(() =>
        {
            var id = server.Get<PlayerStore>().Add("見本").Id;
            server.Get<Transactions>().SaveAndGoOn();
            server.Get<Database>().Execute("UPDATE players SET state = $2 WHERE id = $1", id, new GoldenStore().WriteAll(id));
        });
        server.KeepCopy();

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var packed = new GZipStream(File.Create(path), CompressionLevel.SmallestSize);
        using var copy = File.OpenRead(new StoreCopies(server.Settings.StoreFile).All[0].Path);
        copy.CopyTo(packed);
    }

    /// <summary>What is left of a document once the game has read all of it.</summary>
    public static string Rewrite(string document)
    {
        var player = PlayerDocument.Read(document).LoadedAt(0);
        var find = typeof(Player).GetMethod(nameof(Player.Find))!;
        foreach (var state in States) find.MakeGenericMethod(state).Invoke(player, []);
        return PlayerDocument.Write(player);
    }

    private string WriteAll(int playerId)
    {
        var document = Sample(typeof(Player)).AsObject();
        document[nameof(Player.Id)] = playerId;
        foreach (var state in States)
        {
            var (key, sample) = (StoredAttribute.KeyOf(state), Sample(state));
            document[key] = LastsAttribute.All.ContainsKey(key) ? new JsonObject { [$"{++last}"] = sample } : sample;
        }

        return Rewrite(document.ToJsonString());
    }

    // Each number is another one, so that none can take another's place unnoticed.
    private JsonNode Sample(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(bool)) return true;
        if (type == typeof(string)) return $"text {++last}";
        if (type == typeof(DateOnly)) return "2012-04-12";
        var form = new DefaultJsonTypeInfoResolver().GetTypeInfo(type, PlayerDocument.Format);
        return form.Kind switch
        {
            JsonTypeInfoKind.Enumerable => new JsonArray(Sample(form.ElementType!)),
            JsonTypeInfoKind.Dictionary => new JsonObject { [$"{++last}"] = Sample(form.ElementType!) },
            JsonTypeInfoKind.Object => new JsonObject(form.Properties
                .Where(property => property is { Set: not null, IsExtensionData: false })
                .Select(property => KeyValuePair.Create(property.Name, (JsonNode?)Sample(property.PropertyType)))),
            _ => ++last,
        };
    }
}
