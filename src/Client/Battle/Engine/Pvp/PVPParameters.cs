using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The outcome of an action for one defender. The format of a command has a place for it, but no client sends it. A command has
/// the action's random seed, and with this seed every client computes the same outcome.
/// </summary>
public sealed class PVPParameters
{
    public bool isCrit { get; set; }

    public bool isStun { get; set; }

    public int hp { get; set; }

    public EElementalStatus elementalStatus { get; set; }

    /// <summary>Adds one of the action's results on the defender.</summary>
    public void Init(BattleResultItem battleResultItem)
    {
        var type = battleResultItem.battleResultItemType;
        if (type == BattleResultItemType.HP) hp = battleResultItem.value;
        isCrit |= type == BattleResultItemType.CRIT;
        isStun |= type == BattleResultItemType.STUN_BUFF;
        elementalStatus = type switch
        {
            BattleResultItemType.STRIKE => EElementalStatus.GOOD,
            BattleResultItemType.WEAK_ATTACK => EElementalStatus.ADVERSE,
            _ => EElementalStatus.ORDINARY,
        };
    }

    public void Decode(JsonObject value)
    {
        isCrit = value.Text("isCrit") == "1";
        isStun = value.Text("isStun") == "1";
        hp = value.Int("hp");
        elementalStatus = (EElementalStatus)value.Int("elementalStatus");
    }

    public override string ToString() => ToJson().ToJsonString();

    internal JsonObject ToJson() => new()
    {
        ["isCrit"] = isCrit ? 1 : 0,
        ["isStun"] = isStun ? 1 : 0,
        ["hp"] = hp,
        ["elementalStatus"] = (int)elementalStatus,
    };
}
