using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The arena team's main unit before and after a fight.</summary>
public sealed record MainUnitDot(int beforeLv, int beforeExp, UserUnitData? unit)
{
    private const int NoUnit = -2;

    public int getExp => unit is null ? NoUnit : unit.exp - beforeExp;

    /// <summary>Also updates the player's own unit.</summary>
    public static MainUnitDot Read(JsonObject data)
    {
        UserUnitData? unit = null;
        if (data.Object("unit") is { } after)
        {
            unit = new UserUnitData();
            unit.DecodeByPlayerUnit(after);
            DataManage.GetInstance().UpDataUnitData(unit, isRefreshShow: true);
        }

        return new MainUnitDot(data.Int("beforeLv", 0), data.Int("beforeExp", 0), unit);
    }
}
