/*
 * Keeps a list of side features, each a pair of steps made of taps and a condition read from the
 * server or the client. GoOnThoseThatArePossible runs the pairs whose condition holds and drops
 * them from the list, and Missed names what is left. Many steps end by waiting until the server's
 * record of the player shows their effect. They share seat, thumb and team with the story, so the
 * outing that changes the team restores it, and the one that borrows a unit checks that the team
 * is unchanged.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The features that the story never asks for. Each is used once, after the first sitting that allows it.</summary>
internal sealed class Outings
{
    private readonly TappingHands hands;
    private readonly Seat seat;
    /// <summary>
    /// The outings still to be done. Steps has to be a named method, because Missed and the
    /// chronicle print its name; a lambda would show up under a generated one.
    /// </summary>
    private readonly List<(Action Steps, Func<bool> IsPossible)> ahead;

    public Outings(TappingHands hands, Seat seat)
    {
        this.hands = hands;
        this.seat = seat;
        ahead =
        [
            (ChangeSettings, () => true),
            (LeafThroughTheEncyclopedia, () => true),
            (LikeASongOnTheRadio, () => true),
            (RereadAScene, () => ChaptersCleared >= 1),
            (TalkInTheGuild, () => DataManage.Player.societyId != 0),
            (WriteToAFriend, () => Friends > 1),
            (FireAUnionSkill, () => ChaptersCleared >= 1 && BandInUnison is not null && HasStaminaFor(FirstBoss)),
            (BorrowAFriendsUnit, () => Friends > 1 && HasStaminaFor(FirstQuest)),
            (FightADuel, () => Unlocks.IsOpen(seat.Me, Unlock.Pvp)),
            (FightAsAPair, () => Unlocks.IsOpen(seat.Me, Unlock.Pvp)),
            (PlayAHardQuest, () => ChaptersCleared >= 3 && HasStaminaFor(FirstHardQuest)),
            (VisitTheFestival, () => ChaptersCleared >= 3 && HasStaminaFor(FestivalStage)),
            (SpendFestivalCoins, () => seat.CanPay(CheapestForCoins.Cost!)),
            (TradeMedals, () => seat.Me.Medals >= CheapestTrade.Cost!.Amount),

            // Not before the end: the story's pace is that of a player who neither pays nor weakens the band.
            (TakeOffADiscAndSellIt, () => ChaptersCleared == SagaJourney.Chapters),
            (BuyCrystalsForTenDraws, () => ChaptersCleared == SagaJourney.Chapters),
        ];
    }

    /// <summary>The names of the outings that have not been possible so far.</summary>
    public IEnumerable<string> Missed => ahead.Select(outing => outing.Steps.Method.Name);

    private Thumb Thumb => hands.Thumb;

    private Journey Game => Thumb.Game;

    private int ChaptersCleared => Merits.Total(seat.Me, Merit.ChaptersCleared);

    // How many friends the player has. The radio station is everybody's friend, and counts too.
    private int Friends => seat.Consult((Friendships all) => all.FriendsOf(seat.Me.Id)).Count;

    // Three of the most experienced units that share a union skill, or null if no three do. The band that plays the story may
    // never have a union skill.
    private List<OwnedUnit>? BandInUnison
    {
        get
        {
            // Picks from the 12 units with the most experience, which makes at most 220 trios. The
            // indices fall from one to three, so no trio comes twice, and the first is 0, 1, 2.
            // Trios of the strongest units are thus tried early. With fewer than three units there
            // is no trio, and the result is null.
            var best = DataManage.GetInstance().unitList.OrderByDescending(unit => unit.exp).Take(12).ToList();
            var trios = from one in Enumerable.Range(0, best.Count)
                        from two in Enumerable.Range(0, one)
                        from three in Enumerable.Range(0, two)
                        select new List<UserUnitData> { best[three], best[two], best[one] };
            // The client's tables decide who shares a skill, but a line-up takes the server's
            // units, so the trio is looked up again by id.
            return trios.FirstOrDefault(trio => MasterDataManage.GetUnionSkillBreakDownList(trio) is not [])
                ?.ConvertAll(unit => seat.Me.Unit(unit.unitId));
        }
    }

    private Quest FirstQuest => seat.Get<QuestTables>().Quests[110101];

    // A quest whose boss lives long enough for the union gauge to fill.
    private Quest FirstBoss => seat.Get<QuestTables>().Quests[110110];

    private Quest FirstHardQuest => seat.Get<QuestTables>().Quests[120101];

    // The lowest grade of this week's festival that can still be played.
    private Quest FestivalStage
    {
        get
        {
            // Worked out anew at each use, because it depends on the server's time. At least one
            // stage must be open then: MinBy gives null for none, and the callers read the quest's
            // stamina.
            var tables = seat.Get<QuestTables>();
            return seat.Consult((QuestPath path) => tables.Quests.Values
                .Where(quest => IsOfTheFestival(quest) && path.IsOpen(seat.Me, quest, seat.Now))
                .MinBy(quest => quest.Index)!);

            // The kind is compared first, since the group of another kind of quest need not be a
            // key of Dungeons.
            bool IsOfTheFestival(Quest quest) =>
                quest.Kind == QuestKind.Dungeon && tables.Dungeons[quest.Group].Kind == Dungeon.Festival;
        }
    }

    /// <summary>
    /// Rows without a cost drop out here, because a null kind equals no GiftKind. That lets MinBy
    /// read the amount.
    /// </summary>
    private ShopRow CheapestForCoins =>
        seat.Get<ShopTables>().Shop.Values.Where(row => row.Cost?.Kind == GiftKind.FestivalCoins).MinBy(row => row.Cost!.Amount)!;

    /// <summary>
    /// Compares bare amounts, so it relies on each row of the exchange having a cost in medals.
    /// </summary>
    private ShopRow CheapestTrade => seat.Get<ShopTables>().Exchange.Values.MinBy(row => row.Cost!.Amount)!;

    /// <summary>Goes on each outing that has become possible.</summary>
    public void GoOnThoseThatArePossible()
    {
        // The copy allows removal during the loop. Where is lazy, so each condition is tested just
        // before its turn: when one fight has used up the stamina, the next is put off to a later
        // sitting.
        foreach (var outing in ahead.ToList().Where(outing => outing.IsPossible()))
        {
            hands.Chronicle.Note($"outing: {outing.Steps.Method.Name}");
            Thumb.GoHome();
            seat.Use(_ => Thumb.Insist(outing.Steps));
            // Reached only if the steps did not throw, so an outing that failed still counts as
            // missed.
            ahead.Remove(outing);
        }
    }

    private bool HasStaminaFor(Quest quest) => seat.CanPay(new Gift(GiftKind.Stamina, 0, quest.Stamina));

    /// <summary>
    /// Asks the server's record and not the client, so an outing is done only when its effect has
    /// been stored.
    /// </summary>
    private void AwaitOnServer(Func<Player, bool> isDone) => Game.WaitUntil(() => Game.Server.Read(seat.Me.Id, isDone));

    private void ChangeSettings()
    {
        const string Motto = "終電までには寝ます。";
        Thumb.Tap("SettingBtn", "btnEdit");
        Game.Type("inputField", Motto);
        Game.Press(Key.Enter);
        AwaitOnServer(me => me.Motto == Motto);
        Thumb.Tap("btnOption", "togEffect", "btnHelp", "=属性の相性");
        Game.WaitFor<CommonWebView>();
    }

    private void LeafThroughTheEncyclopedia()
    {
        Thumb.Tap("UnitBtn", "UnitTJ", "tabs/water");
        // The counter on the page has to agree with the server: with 12 forms held, the text
        // looked for is "12/".
        Game.WaitForText($"{seat.Me.HeldForms.Count}/");
    }

    private void LikeASongOnTheRadio()
    {
        Game.OpenMusic();
        Game.Wait(10);
        Thumb.Tap("PlayingContentStream/btnPrise");
        AwaitOnServer(me => Merits.Total(me, Merit.TrackLiked) == 1);
    }

    private void RereadAScene()
    {
        Thumb.Tap("MenuBtn", "storyBtn", "btnChapter#1", "=あったか〜いをもう一度");
        Game.WaitForScene("110110_win");
        Thumb.Tap("btnRole", "faces/btn#2");
    }

    private void TalkInTheGuild()
    {
        Thumb.Tap("ChatBtn", "btnSociety");
        SayAndRead("はじめまして、よろしくお願いします");
    }

    private void WriteToAFriend()
    {
        Thumb.Tap("ChatBtn", "btnPrivate", "btnShowFriendList", "btnMsg#1");
        SayAndRead("いつもありがとう");
    }

    /// <summary>
    /// Needs an open chat. The line must then turn up among the chat's lines; having typed it is
    /// not enough.
    /// </summary>
    private void SayAndRead(string line)
    {
        Game.Type("chatInputText", line);
        Thumb.Tap("sendBtn");
        Game.WaitUntil(() => Game.ChatLines.Exists(shown => shown.Contains(line)));
    }

    private void FireAUnionSkill()
    {
        // ToList reads the members now. A lazy query would run after the line-up below and put the
        // trio back in place of the story's band.
        var band = seat.Me.DefaultTeam(TeamKind.Quest)!.Members.Select(seat.Me.Unit).ToList();
        hands.Do(new Wish.LineUp(BandInUnison!));
        // The result is ignored: a lost fight will do, as long as the skill was used.
        new QuestTaps(Thumb, seat.Habits).Fight(FirstBoss);
        AwaitOnServer(me => Merits.Total(me, Merit.UnionSkillUsed) > 0);
        hands.Do(new Wish.LineUp(band));
    }

    private void BorrowAFriendsUnit()
    {
        // A copy, because the team's own list might change along with the team, and the comparison
        // below would then prove nothing.
        var band = seat.Me.DefaultTeam(TeamKind.Quest)!.Members.ToList();
        new QuestTaps(Thumb, seat.Habits)
            .Fight(FirstQuest, () => Thumb.Tap("place3", "friendBtn", "friendUnitList/item_0", "goBtn"));
        AwaitOnServer(me => Merits.Total(me, Merit.FriendUnitBorrowed) == 1);
        var bandNow = seat.Me.DefaultTeam(TeamKind.Quest)!.Members;
        if (!bandNow.SequenceEqual(band)) throw Game.Failure("The loan has changed the team");
    }

    private void FightADuel() => new ContestTaps(Thumb, seat.Habits).FightADuel();

    private void FightAsAPair()
    {
        new ContestTaps(Thumb, seat.Habits).FightAsAPair();
        AwaitOnServer(me => me.Medals > seat.Me.Medals);
    }

    /// <summary>
    /// Here the fight has to succeed, unlike the one for the union skill, whose result is not
    /// looked at.
    /// </summary>
    private void PlayAHardQuest() => Assert.True(new QuestTaps(Thumb, seat.Habits).Fight(FirstHardQuest));

    private void VisitTheFestival() => Assert.True(new QuestTaps(Thumb, seat.Habits).Fight(FestivalStage));

    private void SpendFestivalCoins() => hands.Do(new Wish.Buy(CheapestForCoins.Id));

    private void TakeOffADiscAndSellIt()
    {
        // At least one disc must be worn, or First throws. The disc's slot names the place to tap,
        // so slot 2 means ImageDisk2, and it is taken down before the sale.
        var worn = seat.Me.Discs.First(disc => disc.UnitId is not null);
        new BandTaps(Thumb).OpenPageOf(worn.UnitId!.Value);
        Thumb.Tap("DiscBtn", "EditBtn", $"ImageDisk{worn.Slot}", "ButtonTakeDown", "btnSale");
        Game.TapDisc(disc => disc.discId == worn.Id);
        Thumb.Tap("ButtonSale", "MessageBox/enterBtn");
        AwaitOnServer(me => !me.Discs.Exists(disc => disc.Id == worn.Id));
    }

    private void TradeMedals()
    {
        var row = CheapestTrade;
        // Read before the trade. The wait then demands one purchase exactly: 500 medals and a
        // price of 100 must leave 400.
        var medals = seat.Me.Medals;
        Thumb.Tap("BattleBtn", "ClearingHouseBtn");
        Thumb.Pick<PVPShopItem>(cell => cell.data?.id == row.Id);
        Thumb.Tap("buyBtn");
        AwaitOnServer(me => me.Medals == medals - row.Cost!.Amount);
    }

    private void BuyCrystalsForTenDraws()
    {
        var (id, series) = seat.Get<GachaTables>().Gachas.First(gacha => gacha.Value.IsSeries);
        Thumb.Tap("ShopBtn", "tab_1");
        // The pack is chosen twice: the first choice leads to a form that has to be filled in, the
        // second to the buy button.
        ChooseThePack();
        Game.Type("entry", "19990412");
        Thumb.Tap("okBtn", "MessageBox/enterBtn");
        ChooseThePack();
        Thumb.Tap("buyBtn");
        AwaitOnServer(me => me.PaidCrystals >= series.Price.Amount);

        // Counted before the draw, as the story has drawn units already. A total of 34 has to
        // become 44.
        var drawn = Merits.Total(seat.Me, Merit.UnitDrawn);
        new GachaTaps(Thumb).Draw(id);
        AwaitOnServer(me => Merits.Total(me, Merit.UnitDrawn) == drawn + 10);

        void ChooseThePack()
        {
            // Takes a row that is no package and holds enough crystals to pay for the series
            // alone, so one purchase is sufficient.
            Thumb.Pick<ShopItemScript>(
                cell => cell._data is { is_package: 0 } row && Ware.Of(row)!.Amount >= series.Price.Amount);
            Thumb.Tap("MessageBox/enterBtn");
        }
    }
}
