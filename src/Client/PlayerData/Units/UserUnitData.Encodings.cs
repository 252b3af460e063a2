using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class UserUnitData
{
    private static int OwnPlayerId => DataManage.GetInstance().playerData?.playerId ?? 0;

    /// <summary>Reads the unit object of a reply or a push.</summary>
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

        // Another player's discs are in no store of ours, and the battle needs them to strengthen the unit's skills.
        if (playerId != OwnPlayerId)
            discDatas = data.Array("discs")?.FromObjects<DiscData>((disc, json) => disc.Decode(json), "discId") ?? [];
        SetMUnitID(data.Int("mUnitId"));
        Equip(GetDiscs());
    }

    /// <summary>Reads an owned unit. Its discs must be in the store by then.</summary>
    public void DecodeByString(string value)
    {
        DecodeFields(new CompactText(value), UnitOrigin.Own, OwnPlayerId);
        Equip(DataManage.GetInstance().GetUnitDisc(unitId));
    }

    /// <summary>Reads the main unit inside a friend's text, without discs or skills.</summary>
    public void DecodeByStringOfFriend(string value, int ListType, int uPlayerId) =>
        DecodeFields(new CompactText(value, '~'), ListType, uPlayerId);

    /// <summary>Reads the main unit of another player, without discs or skills.</summary>
    public static UserUnitData OfAnother(JsonObject data, int owner, int origin)
    {
        var unit = new UserUnitData
        {
            unitId = data.Int("unitId"), playerId = owner, exp = data.Int("exp"), lv = data.Int("lv"),
            isEvolution = data.Flag("isEvolution"), isLocked = data.Flag("isLocked"), listType = origin,
        };
        unit.SetMUnitID(data.Int("mUnitId"));
        return unit;
    }

    /// <summary>Reads a unit of the arena ranking, such as "12^1001^5^300^1#301^^305^^^".</summary>
    public static UserUnitData CreateOfArenaStr(string str)
    {
        string[] parts = str.Split('#');
        var fields = new CompactText(parts[0]);
        var unit = new UserUnitData { unitId = fields.Int(0), lv = fields.Int(2), listType = UnitOrigin.ArenaRanking };
        unit.SetMUnitID(fields.Int(1));
        unit.exp = fields.Int(3);
        unit.isEvolution = fields.Flag(4);
        unit.discDatas = parts.Length > 1 ? unit.ArenaDiscs(parts[1]) : [];
        unit.Equip(unit.discDatas);
        return unit;
    }

    /// <summary>The unit as a PVP team carries it.</summary>
    public string Encode() => ToJson(withStats: true).ToJsonString();

    /// <summary>The unit as an arena team carries it.</summary>
    public string EncodeArena() => ToJson(withStats: false).ToJsonString();

    internal static List<UserUnitData> DecodeTeam(JsonArray? units, int listType)
    {
        var team = units?.FromObjects<UserUnitData>((unit, json) => unit.DecodeByPlayerUnit(json), "unitId") ?? [];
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

        // A unit whose skills were never built is a mere picture of somebody's unit, and wears nothing.
        json["discs"] = skills.Count == 0 ? [] : new JsonArray([.. GetDiscs().Select(disc => disc.ToJson())]);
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
        SetMUnitID(fields.Int(4));
    }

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
