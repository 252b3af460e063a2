namespace Yorunami.Client;

// After each battle the game makes a new home screen. This part opens on top of it the screen from which the player has come.
public sealed partial class MyPage
{
    private void OpenChildUI()
    {
        var screen = Navigation.uiShowType;
        if (screen == UIShowType.MyPage) return;

        // This must come before the screen opens, since the raid's screen sets another value then.
        Navigation.uiShowType = UIShowType.MyPage;
        Reopen(screen);

        // On a new day, the notices and the login bonus come at once, above the opened screen.
        if (!TutorialViewController.isTutorial) OpenFirstLoginWebView();
    }

    private void Reopen(UIShowType screen)
    {
        // Many of these screens open with the sound of the button that usually leads to them.
        switch (screen)
        {
            case UIShowType.Quest: OnStoryBtnEvent(); break;
            case UIShowType.SpecialQuest or UIShowType.SpecialMap:
                Entrances.SpecialMapOverWorldMap(withStandby: screen == UIShowType.SpecialQuest);
                UiSound.Select();
                break;
            case UIShowType.Gacha: OnGachaBtnEvent(); break;

            // There is no shop for discs alone, so the usual shop opens.
            case UIShowType.Disc: OnShopBtnEvent(); break;
            case UIShowType.Unit: OnUnitBtnEvent(); break;
            case UIShowType.UnitBeforeBattleTeam: Entrances.QuestStandby(); break;
            case UIShowType.Arena: Entrances.ArenaLobbyOverBattleModes(); break;
            case UIShowType.BattleMode: OnBattleBtnEvent(); break;
            case UIShowType.PVP2V2: Entrances.PairLobbyOverBattleModes(); break;
            case UIShowType.PVP1V1: Entrances.Duel(); break;
            case UIShowType.UnitCompose:
                Entrances.Training();
                UiSound.Tap();
                break;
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
