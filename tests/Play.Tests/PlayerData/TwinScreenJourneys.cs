/*
 * Checks that an open screen or question keeps up with what the account's other window does. The
 * journeys start the game at a stop, open a twin on the same account and let it send a request,
 * without touching the game's own screen. After a short wait they compare what is shown with the
 * client's store, or with the price that the request must have cost. Those with a question, a duel
 * search or a guild form go on to act here, and check that neither window spoils what the other
 * did.
 */
using System.Globalization;
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>A screen is open, or a question on it, while the account's other window does something that it shows.</summary>
public sealed class TwinScreenJourneys
{
    private static DataManage Store => DataManage.GetInstance();

    [Fact]
    public void TheArenasLobbyFollowsTheMainUnitAndTheTeam() => Journey.Play(game =>
    {
        game.StartAt("arena");
        using var twin = game.Server.OpenTwin(game.Account);
        var screen = game.Find<ArenaStandbyUI>()!;
        // The last member of the first team has to be another unit than the main one, or the
        // change would not be seen.
        var unitId = game.Server.Read(game.Account.PlayerId, player => player.Teams[0].Members.Last());
        twin.Demand(ApiPaths.UNIT_SET_TOPUNIT, new { unitId });
        // Sends a team of one unit, so the lobby's second place is expected to be empty.
        twin.Demand(ApiPaths.UNITY_TEAM_UPDATE, new { teams = $$"""[{"type":3,"number":0,"detailUnitIds":"{{unitId}}"}]""" });
        game.Wait(0.5);

        Assert.Equal(Store.GetUserUnitData(unitId)!.name, screen.topUnitPanel.nameTxt!.Value);
        Assert.Equal([unitId, null], screen.unitItemList.Take(2).Select(place => place.data?.unitId));
    });

    [Fact]
    public void HomeShowsTheMainUnitOfNow() => Journey.Play(game =>
    {
        game.StartAt("home");
        using var twin = game.Server.OpenTwin(game.Account);
        // As in the arena's lobby, this has to be a unit that is not the main one yet.
        var unitId = game.Server.Read(game.Account.PlayerId, player => player.Teams[0].Members.Last());
        twin.Demand(ApiPaths.UNIT_SET_TOPUNIT, new { unitId });
        game.Wait(0.5);

        Assert.Equal(Store.GetUserUnitData(unitId)!.name, game.Find<MyPage>()!.unitPanel.NameTxt.Value);
    });

    [Fact]
    public void WhatTheOtherWindowHasTakenLiesInNoBox() => Journey.Play(game =>
    {
        game.StartAt("presents");
        using var twin = game.Server.OpenTwin(game.Account);
        var taken = Store.mailList[0];
        twin.Demand(ApiPaths.BOX_MAIL_ITEM, new { msgId = taken.id, msgType = taken.listType });
        game.Wait(0.5);

        // The screen holds the first ten mails of the store, so after one is taken the eleventh,
        // if there is one, must have moved up.
        Assert.Equal(Store.mailList.Take(10).Select(mail => mail.id), game.Find<PresentBox>()!.MailList.GetMailDataList().Select(mail => mail.id));
        Assert.DoesNotContain(Store.mailList, mail => mail.id == taken.id);
    });

    [Fact]
    public void TheDiscScreenFollowsItsUnit() => Journey.Play(game =>
    {
        game.StartAt("disc-player");
        using var twin = game.Server.OpenTwin(game.Account);
        var panel = DiskControl.Shown!;
        // The id comes from the open panel, so the twin evolves the very unit whose name stands on
        // the player.
        twin.Demand(ApiPaths.UNIT_EVOLUTION_REQUEST, new { evolutionUnitId = panel._unitID });
        game.Wait(0.5);

        Assert.Equal(panel.Unit!.name, panel.recordPlayer.textUnitName.Value);
    });

    [Fact]
    public void AQuestionTellsWhatIsLeftOfTheMoney() => Journey.Play(game =>
    {
        game.StartAt("gacha-question");
        using var twin = game.Server.OpenTwin(game.Account);
        var before = Left();
        twin.Demand(ApiPaths.DISCOUNT_REFRESH);
        game.Wait(0.5);

        // Refreshing the sale costs the twin crystals, so the amount that the open question
        // promises as left must fall by the same cost.
        Assert.Equal(before - SystemParameters.TimeSaleRefreshCost, Left());

        // Reads the figure after the purchase from the box as the player sees it. It may have
        // separators, so \"1,250\" is read as 1250.
        int Left() => int.Parse(game.Find<MessageBox>()!.changes.first.after.Value, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
    });

    [Theory]
    [InlineData("shop", ApiPaths.SHOP_BUYING)]
    [InlineData("shop-exchange", ApiPaths.PVP_SHOP_BUY_ITEM)]
    public void GoodsAreSoldOutInBothWindows(string stop, string path) => Journey.Play(game =>
    {
        game.StartAt(stop);
        using var twin = game.Server.OpenTwin(game.Account);
        var tables = game.Server.Get<ShopTables>();
        // Some goods may be sold out from the beginning, so the labels are counted first and the
        // number has to rise.
        var before = SoldOut();
        // Goods with a limit of one are sold out after a single purchase, so one request for each
        // such row is enough.
        foreach (var row in (stop == "shop" ? tables.Shop : tables.Exchange).Values.Where(row => row.Limits is { IsLimited: true, Limit: 1 }))
            twin.Ask(path, new { shopId = row.Id });

        game.WaitUntil(() => SoldOut() > before);

        int SoldOut() => game.All<Text>().Count(text => text.Value == LanguageManager.Get("maiwanle"));
    });

    [Fact]
    public void NobodyPaysForChangingALineUpThatTheyHaveNotSeen() => Journey.Play(game =>
    {
        game.StartAt("shop-discount");
        using var twin = game.Server.OpenTwin(game.Account);
        var sale = game.Find<DiscountShopScript>()!;
        // The twin buys the second offer, and here too the second cell and not the first must then
        // be marked as sold.
        twin.Demand(ApiPaths.DISCOUNT_SHOP_BUY, new { discountId = Store.discountShopData.listItemId![1] });
        game.Wait(0.5);
        Assert.Equal([false, true], sale.shopItemLists.Take(2).Select(cell => cell.isSaled));

        game.Tap("refreshBtn");
        game.WaitFor<MessageBox>();
        // The question here is about the old line-up, and the twin replaces that while the
        // question is open.
        twin.Demand(ApiPaths.DISCOUNT_REFRESH);
        game.Wait(0.5);
        // Read after the twin's refresh has been paid for, so that a further loss could come only
        // from agreeing here.
        var crystals = DataManage.Player.coin;
        game.Tap("MessageBox/enterBtn");
        game.Answer(ApiInfoCode.LineupOver);
        game.Wait(0.5);
        // Compared with the account on the server, which would show a payment even if the client
        // had not heard of it.
        Assert.Equal(crystals, game.Server.Read(game.Account.PlayerId, player => player.Crystals));
    });

    [Fact]
    public void WhoTurnsToPvpInTheOtherWindowIsLetGoHereAndStaysThere() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel-search");
        using var twin = game.Server.OpenTwin(game.Account);
        using var line = twin.Beside();
        // The twin turns to PvP on a line of its own, which ends the search here with a message.
        line.Tell(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, new { inviterId = twin.PlayerId });
        game.Answer(ApiInfoCode.EngagedElsewhere);
        game.PressBack();
        game.Wait(1);

        // Going back here must end this window's search alone and leave the twin's line standing.
        Assert.True(line.IsOpen);
    });

    [Fact]
    public void SavingAGuildKeepsWhatTheOtherWindowHasChangedInIt() => Journey.Play(game =>
    {
        game.StartAt("guild-edit");
        using var twin = game.Server.OpenTwin(game.Account);
        var guild = Store.guildInfo!;
        var (societyId, icon) = (guild.societyId, guild.icon);
        const string News = "今夜のレイドは、22時からに変わりました。";
        // The twin sends the icon, description and flag as they were, and changes the approval and
        // the public message.
        twin.Demand(ApiPaths.GUILD_EDIT_GUILD_INFO, new
        {
            societyId, icon, guild.description, autoApprove = !guild.autoApprove, publicInformation = News, flag = guild.mSocietyFlagId,
        });
        game.Wait(0.5);
        // The style is the one thing changed in this form, which was opened before the twin saved.
        game.Find<GuildInfoEditorDlg>()!.form.TurnStyle();
        game.Tap("saveBtn");
        game.WaitUntil(() => game.Find<GuildInfoEditorDlg>() == null);

        var saved = Store.guildInfo!;
        // The saved guild must hold the twin's two changes together with the flag from here. Both
        // checks compare with the guild as it was read at the start.
        Assert.Equal((News, !guild.autoApprove), (saved.societyMessage, saved.autoApprove));
        Assert.NotEqual(guild.mSocietyFlagId, saved.mSocietyFlagId);
    });
}
