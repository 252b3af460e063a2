using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Applies the sections of an update block that say what the player has and has bought. Each section replaces a whole list,
/// except for <see cref="ShopHistories"/>. If an entry can't be read, the client's old record stays.
/// </summary>
internal static class BelongingUpdates
{
    private const int NoElement = 0;

    private static DataManage Store => DataManage.GetInstance();

    public static void Discs(JsonArray list) =>
        Store.discList = list.FromTexts<DiscData>(
            (disc, text) => disc.DecodeByString(text), held: new(Store.discList, disc => disc.discId));

    public static void Units(JsonArray list)
    {
        var units = list.FromTexts<UserUnitData>(
            (unit, text) => unit.DecodeByString(text), held: new(Store.unitList, unit => unit.unitId));

        // In the first list after a start of the game, no unit counts as new.
        if (Store.unitList.Count > 0)
        {
            var seen = Store.unitList.Where(unit => !unit.isNew).Select(unit => unit.unitId).ToHashSet();
            units.ForEach(unit => unit.isNew = !seen.Contains(unit.unitId));

            // The menu's badge disappears when the player looks at any unit, and returns only when there are more units than
            // before.
            var badges = NewIconManager.GetInstance();
            if (!badges.UnitIsNew) badges.UnitIsNew = units.Count > Store.unitList.Count;
        }

        Store.unitList = units;
    }

    public static void Teams(JsonArray list)
    {
        var store = UnitTeamManager.GetInstance();
        var teams = list.FromObjects<UserUnitTeamData>(
            (team, json) => team.SetTeamData(json), "teamId", held: new(store.AllTeams, saved => saved.team.teamId));
        store.unitPVETeamList = teams.FindAll(saved => saved.team.type == TeamData.Quest);
        store.unitPVPTeamList = teams.FindAll(saved => saved.team.type == TeamData.Pvp);
        store.unitArenaTeamList = teams.FindAll(saved => saved.team.type == TeamData.Arena);
        store.nowPVPTeamIndex = store.unitPVPTeamList.FindLast(saved => saved.team.isDefault == 1)?.team.number ?? 0;
    }

    public static void Items(JsonArray list)
    {
        var items = list.FromTexts<PropData>(
            (item, text) => item.DecodeByString(text), held: new(Store.propList, item => item.propId));
        Store.propList = items;

        var player = DataManage.Player;
        player.ticketPlatinum = Tickets(NoElement);
        player.ticketRed = Tickets((int)EElementalType.fire);
        player.ticketBlue = Tickets((int)EElementalType.water);
        player.ticketGreen = Tickets((int)EElementalType.wind);
        player.ticketWhite = Tickets((int)EElementalType.light);
        player.ticketBlack = Tickets((int)EElementalType.dark);

        int Tickets(int element)
        {
            var tickets = items.FindLast(
                item => item.mData is { type: MItem.GachaTicket } ticket && ticket.mElementId == element);
            return tickets?.num ?? 0;
        }
    }

    public static void ShopHistories(JsonArray list) =>
        list.FromObjects<PlayerLimitShoppingHistories>((bought, json) => bought.ReadData(json), "mShopId")
            .ForEach(Store.UpdateShopLimit);

    public static void ExchangeHistories(JsonArray list) =>
        Store.PVPShopBuyHistoriesList = list.FromObjects<PVPShopBuyHistories>(
            (bought, json) => bought.ReadData(json),
            "mExchangeShopId",
            held: new(Store.PVPShopBuyHistoriesList, bought => bought.mExchangeShopId));
}
