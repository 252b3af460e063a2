namespace Yorunami.Client;

public sealed partial class MyPage
{
    private bool hasToldAll;
    private string? owedScene;

    public bool IsAtRest => hasToldAll && IsFree;

    private bool IsFree
    {
        get
        {
            var isOnTop = ViewController.GetInstance().Peek() == this && childViewStack.Peek() == null;
            if (!isOnTop) return false;

            var isAnotherScreenComing = Navigation.uiShowType != UIShowType.MyPage
                || SceneConstant.changePageLoading.IsCovering || SceneConstant.waitPanle.Owner.IsActive;
            if (isAnotherScreenComing) return false;

            if (!MessageBoxManage.IsIdle || NovraManager.Instance.IsPlaying) return false;
            return !TutorialViewController.isTutorial && TutorialViewController.Inst.curLogic is null;
        }
    }

    /// <summary>
    /// When the player comes home for the first time on a day, shows the notices, and after them the login bonus.
    /// </summary>
    public void OpenFirstLoginWebView()
    {
        if (!LoginBonusControl.IsCompleteTutorial()) return;

        // If the day has changed while the game was running, the game restarts first, and the greeting comes after that.
        var isRestarting = GlobalManager.GetInstance().CheckedIsNewDay();
        if (isRestarting) return;

        if (Store.isReceivekLoginBonus || !LoginBonusControl.IsFirstLogin()) return;
        if (!Store.greetings.Awaits(Greeting.Notices))
        {
            checkLoginBonus();
            return;
        }

        if (TryGetView<CommonWebView>() == null) CommonWebView.OpenNoticesSilently();
        TryGetView<CommonWebView>()?.callBack = checkLoginBonus;
    }

    // Tells what has become of a fight whose result never reached the server. The box opens above any screen, since the player
    // may be on the way to the next fight.
    private static void TellOfLastFight()
    {
        if (Store.lastFight is not { } fight) return;
        Store.lastFight = null;

        // The reply to another login can name the fight again, although the player has just been told of it.
        if (!Store.greetings.Awaits(Greeting.LastFight)) return;
        GreetingSeenApi.See(Greeting.LastFight);
        MessageBoxManage.ShowOneBtnPopup(fight.Text, enterLabel: "OK");
    }

    // Called in each frame, so that the next piece of news follows as soon as nothing else is going on.
    private void TellNext()
    {
        // While the player does nothing but look at the home screen, only news of the guild can come. After anything else, such
        // as another screen or a message box, there may be news of all kinds.
        var mayHaveNews = !IsAtRest || Store.guildMessageList.Count > 0;
        if (!mayHaveNews) return;

        hasToldAll = false;
        if (!IsFree) return;

        if (Store.lastDraw.Count > 0) TellOfLastDraw();
        else if (Store.greetings.Awaits(Greeting.Guilds) && GuildNews.MayJoin) AnnounceGuilds();
        else if (!Store.isReceivekLoginBonus && LoginBonusControl.IsFirstLogin()) OpenFirstLoginWebView();
        else if (Store.pvpRedWhiteRewardData is not null) OpenPVPEndRewardUI();
        else if (Store.guildMessageList.Count > 0) GuildNews.ShowGuildMessagePopup();
        else if (owedScene is not null) PlayOwedScene();
        else LetGuidesBegin();
    }

    private void FindOwedScene()
    {
        owedScene = TutorialViewController.isTutorial ? null : OwedScenes.Next;
        hasToldAll = false;
    }

    private void PlayOwedScene()
    {
        // The scene waits until the curtain that covers a change of pages has faded.
        if (!SceneConstant.changePageLoading.IsRunning) OwedScenes.Play(owedScene, next: FindOwedScene);
    }

    private void LetGuidesBegin()
    {
        hasToldAll = true;
        TutorialViewController.Inst.BeginAtHome(this);
    }

    private static void HandInFightResults()
    {
        // Results are stored on the device. So the last fight can be forgotten even if the server doesn't have its result yet.
        FightUnderWay.GetInstance().Forget();
        FightResultApi.HandIn();
    }

    // Shows the units of the last gacha draw to a player who hasn't seen them, because the server's answer was lost or the game
    // ended before the summon.
    private static void TellOfLastDraw()
    {
        var drawn = Store.lastDraw;
        Store.lastDraw = [];
        var units = drawn.Select(id => MasterDataManage.Require<MUnit>(id)).OrderByDescending(unit => unit.StarLevel).ToList();
        var names = units.Select(unit => $"★{unit.StarLevel} {unit.name}");

        // If the player owns several units of a kind, the last one in the list is the new one.
        var held = units.Select(unit => DataManage.GetInstance().unitList.FindLast(each => each.mUnitId == unit.id));
        MessageBoxManage.ShowOneBtnPopup(
            LanguageManager.Get("lastDraw", string.Join('、', names)), () => GreetingSeenApi.See(Greeting.LastDraw), "OK",
            UnseenDraw.Inset([.. held.OfType<UserUnitData>()]));
    }

    public void checkLoginBonus()
    {
        var isRestarting = GlobalManager.GetInstance().CheckedIsNewDay();
        if (isRestarting) return;

        LoginBonusControl.checkLoginBonus();

        // If the player has chosen a battle on the title screen, startUpType makes BattleModeSelectUI show the notices. This
        // isn't needed any more, because the player has seen them.
        Store.startUpType = StartUpType.None;
    }

    public void OpenPVPEndRewardUI() => Entrances.SeasonReward();

    private static void AnnounceGuilds()
    {
        GreetingSeenApi.See(Greeting.Guilds);
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("guildkaifangle"), enterLabel: "OK");
    }
}
