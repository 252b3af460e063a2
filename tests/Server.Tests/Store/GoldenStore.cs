using System.IO.Compression;
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Yorunami.Server.Tests;

/// <summary>
/// Writes a store with all that this game can store. It holds a lively city, a player who has come as far as one can, and another
/// one who has something in every property.
/// </summary>
internal sealed class GoldenStore
{
    /// <summary>The account code of the store's player who has come as far as one can.</summary>
    public const string Code = "golden";

    // The classes in which features store something of a player.
    private static readonly Type[] States =
    [
        .. typeof(Player).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(StoredAttribute)) && !type.IsAssignableTo(typeof(Deed))),
    ];

    // The last number that was used as a sample.
    private int last;

    /// <summary>Writes a store with all that this game can store into a compressed file.</summary>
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
        using var copy = File.OpenRead(new StoreCopies(server.Settings.StoreFile).FindAll()[0].Path);
        copy.CopyTo(packed);
    }

    /// <summary>Has the game read all of a player's document, and write it anew.</summary>
    public static string Rewrite(string document)
    {
        var player = PlayerDocument.Read(document).LoadedAt(0);
        var find = typeof(Player).GetMethod(nameof(Player.Find))!;
        foreach (var state in States) find.MakeGenericMethod(state).Invoke(player, []);
        return PlayerDocument.Write(player);
    }

    // A document that has something in every property.
    private string WriteAll(int playerId)
    {
        var document = Sample(typeof(Player)).AsObject();
        document[nameof(Player.Id)] = playerId;
        foreach (var state in States)
        {
            var key = StoredAttribute.KeyOf(state);
            var sample = Sample(state);

            // A state that begins anew each week is stored under the number of its week.
            var isOfAPeriod = LastsAttribute.All.ContainsKey(key);
            document[key] = isOfAPeriod ? new JsonObject { [$"{NextNumber()}"] = sample } : sample;
        }

        return Rewrite(document.ToJsonString());
    }

    // A number that was never used before, so that no value can take another's place unnoticed.
    private int NextNumber() => ++last;

    // Something that can be stored in a property of this type.
    private JsonNode Sample(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(bool)) return true;
        if (type == typeof(string)) return $"text {NextNumber()}";
        if (type == typeof(DateOnly)) return "2012-04-12";
        var form = new DefaultJsonTypeInfoResolver().GetTypeInfo(type, PlayerDocument.Format);
        return form.Kind switch
        {
            JsonTypeInfoKind.Enumerable => new JsonArray(Sample(form.ElementType!)),
            JsonTypeInfoKind.Dictionary => new JsonObject { [$"{NextNumber()}"] = Sample(form.ElementType!) },
            JsonTypeInfoKind.Object => new JsonObject(form.Properties
                .Where(property => property is { Set: not null, IsExtensionData: false })
                .Select(property => KeyValuePair.Create(property.Name, (JsonNode?)Sample(property.PropertyType)))),
            _ => NextNumber(),
        };
    }
}
