using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class UserUnitData
{
    private static int OwnPlayerId => DataManage.GetInstance().playerData?.playerId ?? 0;

    // Only the main units of other players have no skills, because the server doesn't send their discs.
    private bool AreDiscsKnown => skills.Count > 0;

    public void DecodeByPlayerUnit(JsonObject data)
    {
        unitId = data.Int("unitId");
        playerId = data.Int("playerId", OwnPlayerId);
        exp = data.Int("exp");
        lv = data.Int("lv");
        isLeader = data.Flag("isLeader");
        isEvolution = data.Flag("isEvolution");
        isLocked = data.Flag("isLocked");

        if (playerId < 0)
        {
            SetMEnemyID(data.Int("mUnitId"));
            return;
        }

        // The object has the discs of other players' units. Those of the player's own units are stored already.
        if (playerId != OwnPlayerId)
            discDatas = data.Array("discs")?.FromObjects<DiscData>((disc, json) => disc.Decode(json), idKey: "discId") ?? [];
        SetMUnitID(data.Int("mUnitId"));
        Equip(GetDiscs());
    }

    /// <summary>Reads a unit of the player who is logged in. Its discs must have been stored before.</summary>
    public void DecodeByString(string value)
    {
        DecodeFields(new CompactText(value), UnitOrigin.Own, OwnPlayerId);
        Equip(DataManage.GetInstance().GetUnitDisc(unitId));
    }

    /// <summary>Reads a friend's main unit from the text that describes the friend. It has no discs and no skills.</summary>
    /// <param name="ListType">One of <see cref="UnitOrigin"/>.</param>
    public void DecodeByStringOfFriend(string value, int ListType, int uPlayerId) =>
        DecodeFields(new CompactText(value, '~'), ListType, uPlayerId);

    /// <summary>Reads another player's main unit from a JSON object. It has no discs and no skills.</summary>
    public static UserUnitData OfAnother(JsonObject data, int owner, int origin)
    {
        var unit = new UserUnitData
        {
            unitId = data.Int("unitId"),
            playerId = owner,
            exp = data.Int("exp"),
            lv = data.Int("lv"),
            isEvolution = data.Flag("isEvolution"),
            isLocked = data.Flag("isLocked"),
            listType = origin,
        };
        unit.SetMUnitID(data.Int("mUnitId"));
        return unit;
    }

    /// <summary>Reads a unit of the arena ranking, such as "12^1001^5^300^1#^301^^305^^".</summary>
    public static UserUnitData CreateOfArenaStr(string str)
    {
        string[] parts = str.Split('#');
        var fields = new CompactText(parts[0]);
        var unit = new UserUnitData { unitId = fields.Int(0), lv = fields.Int(2), listType = UnitOrigin.ArenaRanking };
        unit.SetMUnitID(fields.Int(1));
        unit.exp = fields.Int(3);
        unit.isEvolution = fields.Flag(4); // Unlike what SetMUnitID has set, this is false for units that can't evolve.
        unit.discDatas = parts.Length > 1 ? unit.ArenaDiscs(parts[1]) : [];
        unit.Equip(unit.discDatas);
        return unit;
    }

    /// <summary>The unit as JSON text, in the form for the teams of live matches.</summary>
    public string Encode() => ToJson(withStats: true).ToJsonString();

    public string EncodeArena() => ToJson(withStats: false).ToJsonString();

    internal static List<UserUnitData> DecodeTeam(JsonArray? units, int listType)
    {
        var team = units?.FromObjects<UserUnitData>((unit, json) => unit.DecodeByPlayerUnit(json), idKey: "unitId") ?? [];
        team.ForEach(unit => unit.listType = listType);
        return team;
    }

    internal JsonObject ToJson(bool withStats)
    {
        var json = new JsonObject
        {
            ["playerId"] = playerId,
            ["unitId"] = unitId,
            ["exp"] = exp,
            ["lv"] = lv,
            ["mUnitId"] = mUnitId,
            ["pos"] = pos,
        };
        if (withStats)
        {
            json["attack"] = attack;
            json["guard"] = guard;
            json["maxHp"] = maxHp;
        }

        var discs = AreDiscsKnown ? GetDiscs() : [];
        json["discs"] = new JsonArray([.. discs.Select(disc => disc.ToJson())]);
        json["isLeader"] = isLeader ? 1 : 0;
        return json;
    }

    private void DecodeFields(CompactText fields, int origin, int defaultOwner)
    {
        unitId = fields.Int(0);
        playerId = fields.Int(1, defaultOwner);
        exp = fields.Int(2);
        lv = fields.Int(3);
        isEvolution = fields.Flag(5);
        isLocked = fields.Flag(6);
        listType = origin;

        // This comes last, since it computes the unit's stats for its level.
        SetMUnitID(fields.Int(4));
    }

    // Reads the discs of a unit from a text with the id of the disc in each slot. The text begins with a slot 0, which is always
    // empty.
    private List<DiscData> ArenaDiscs(string slots)
    {
        var discs = new List<DiscData>();
        foreach (var (slot, disc) in slots.Split('^').Index().Where(entry => entry.Item.Length > 0))
        {
            Log.Warning($"{unitId}>>>>>>>>>>>>discId:{disc}");
            discs.Add(new DiscData
            {
                discId = DiscData.None,
                mDiscId = TypedValue.Integer(disc),
                slotPosition = slot,
                equipedUnitId = unitId,
            });
        }

        return discs;
    }
}
