/*
 * Fills the named parts of the page's template with made-up players, prices and changes. SheetPage
 * copies the template and then calls Fill, which first prepares the game's shared state (content,
 * tables, login, player) and then looks up each part by type and name. A part must therefore keep
 * its name in the template.
 */
namespace Yorunami.Gallery;

/// <summary>Shows a screen's frame with the parts of which lists and shops are made.</summary>
internal sealed class KitPage : SheetPage
{
    public override float ShotTime => 1.2f;

    protected override void Fill(SceneObject sheet)
    {
        ServedContent.Install("Game/CommonUI", "Game/UnitIcon");
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        // These write to the player that the whole game shares, after the login and before any
        // part is filled, so that parts which read it find these numbers.
        DataManage.Player._rank = 20;
        DataManage.Player._missionEn = 36;
        DataManage.Player.coin = 1200;
        SceneConstant.routineHost = sheet.Add<GameCoroutine>();
        var team = BattleSetUp.Team(24, BattleSetUp.Minamo, BattleSetUp.Chirin + 1);
        Part<TabBar>("tabs").SetBadge(1, 12);
        Part<PlayerPlate>("one").Show(new()
        {
            Name = "ななほし", Gender = UIIconFactory.Woman, Rank = 21, Motto = "いいことは七つ数える", Status = PlayerStatus.ONLINE,
            MainUnit = team[0],
        });
        Part<PlayerPlate>("two").Show(new()
        {
            Name = "終点まで", Gender = UIIconFactory.Man, Rank = 163, Motto = "急がなくても着きます", Type = 3, MainUnit = team[1],
        });
        // ShowLastSeen follows Show on the same plate, which was given no Status, unlike plate
        // "one".
        Part<PlayerPlate>("two").ShowLastSeen("最終ログイン：20分前");
        Part<ChangeStrip>("strip").Show(
            new Change(Money.Stamina.Icon, Money.Stamina.Caption, 3, 120, 120),
            new Change(Money.Crystals.Icon, Money.Crystals.Caption, 3250, 3200));
        Part<ChangeStrip>("lacking").Show(Change.Paying(Money.Gold, 20_000));
        Part<PageDots>("dots").Show(1, 5);
        Part<PriceTag>("cheap").Show(50);
        Part<PriceTag>("dear").Show(Money.Gold, 20_000);
        Part<PriceTag>("main").Show(2500);
        Part<PriceTag>("off").Show(30);
        Part<Toast>("toast").Say("ミナモをロックしました", "icon/lock");

        // Inactive parts are searched too. First throws if no part of that type has the name, so a
        // renamed part stops the page instead of being left empty.
        T Part<T>(string name) where T : Component =>
            sheet.GetAllInTree<T>(includeInactive: true).First(part => part.Owner.Name == name);
    }
}
