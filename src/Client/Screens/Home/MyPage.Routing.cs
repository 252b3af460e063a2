namespace Yorunami.Client;

// Every battle ends on a fresh home screen, which leads back to where the player set out.
public sealed partial class MyPage
{
    // The request is cleared first, because the raid screen leaves a new one as it opens.
    private void OpenChildUI()
    {
        var request = Navigation.uiShowType;
        if (request == UIShowType.MyPage) return;
        Navigation.uiShowType = UIShowType.MyPage;
        Reopen(request);
        if (!TutorialViewController.isTutorial) OpenFirstLoginWebView();
    }

    private void Reopen(UIShowType screen)
    {
        switch (screen)
        {
            case UIShowType.Quest: OnStoryBtnEvent(); break;
            case UIShowType.SpecialQuest or UIShowType.SpecialMap:
                Entrances.SpecialMapOverWorldMap(withStandby: screen == UIShowType.SpecialQuest);
                UiSound.Select();
                break;
            case UIShowType.Gacha: OnGachaBtnEvent(); break;
            case UIShowType.Disc: OnShopBtnEvent(); break;
            case UIShowType.Unit: OnUnitBtnEvent(); break;
            case UIShowType.UnitBeforeBattleTeam: Entrances.Standby(); break;
            case UIShowType.Arena: Entrances.Arena(); break;
            case UIShowType.BattleMode: OnBattleBtnEvent(); break;
            case UIShowType.PVP2V2: Entrances.PairBattle(); break;
            case UIShowType.PVP1V1: Entrances.Duel(); break;
            case UIShowType.UnitCompose: Entrances.ByTap(Entrances.Training); break;
            case UIShowType.RaidGuild:
                Entrances.Guild();
                ReopenRaid();
                break;
            case UIShowType.RaidMyPage: ReopenRaid(); break;
            case UIShowType.RaidWorldMap:
                OnStoryBtnEvent();
                ReopenRaid();
                break;
        }
    }

    private static void ReopenRaid() => RaidEventManager.GetInstance().TryShowRaidEvent(ViewController.GetInstance().Peek());
}
