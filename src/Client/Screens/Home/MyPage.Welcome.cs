namespace Yorunami.Client;

// This part tells the player what is new, one thing after the other.
public sealed partial class MyPage
{
    /// <summary>The story scene that the player has earned by a victory and not seen yet, or null.</summary>
    private string? owedScene;

    private bool hasToldAll;

    /// <summary>Whether the home screen has told all news, and nothing else is going on. Then a guide may begin.</summary>
    public bool IsAtRest => hasToldAll && IsFree;

    /// <summary>Whether the player sees the home screen, and nothing else is going on there.</summary>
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

        // If a new day has begun since the login, the game restarts instead.
        var isRestarting = GlobalManager.GetInstance().CheckedIsNewDay();
        if (isRestarting) return;

        if (Store.isReceivekLoginBonus || !LoginBonusControl.IsFirstLogin()) return;
        if (!Store.greetings.Awaits(Greeting.Notices))
        {
            checkLoginBonus();
            return;
        }

        if (TryGetView<CommonWebView>() == null) CommonWebView.ShowNotices();
        TryGetView<CommonWebView>()?.callBack = checkLoginBonus;
    }

    /// <summary>
    /// Tells the player how the last fight has ended, if they don't know it yet. The box opens above any screen, since the player
    /// may be on the way to the next fight.
    /// </summary>
    private static void TellOfLastFight()
    {
        if (Store.lastFight is not { } fight) return;
        Store.lastFight = null;

        // The reply to another login can name the fight again, although the player has just been told of it.
        if (!Store.greetings.Awaits(Greeting.LastFight)) return;
        GreetingSeenApi.See(Greeting.LastFight);
        MessageBoxManage.ShowOneBtnPopup(fight.Text, enterLabel: "OK");
    }

    /// <summary>
    /// Tells the player one piece of news, if there is any. This is called in each frame, so the next piece follows as soon as
    /// nothing else is going on.
    /// </summary>
    private void TellNext()
    {
        // Once all is told, only news of the guild can still follow.
        if (IsAtRest && Store.guildMessageList.Count == 0) return;

        hasToldAll = false;
        if (!IsFree) return;

        if (Store.lastDraw.Count > 0) TellOfLastDraw();
        else if (Store.greetings.Awaits(Greeting.Guilds) && GuildNews.MayJoin) AnnounceGuilds();
        else if (!Store.isReceivekLoginBonus && LoginBonusControl.IsFirstLogin()) OpenFirstLoginWebView();
        else if (Store.pvpRedWhiteRewardData is not null) OpenPVPEndRewardUI();
        else if (Store.guildMessageList.Count > 0) GuildNews.ShowGuildMessagePopup();
        else if (owedScene is not null) TellOwedScene();
        else LetGuidesBegin();
    }

    private void FindOwedScene()
    {
        owedScene = TutorialViewController.isTutorial ? null : OwedScenes.Next;
        hasToldAll = false;
    }

    private void TellOwedScene()
    {
        // The curtain that has covered the change of pages may still be fading.
        if (!SceneConstant.changePageLoading.IsRunning) OwedScenes.Tell(owedScene, FindOwedScene);
    }

    private void LetGuidesBegin()
    {
        hasToldAll = true;
        TutorialViewController.Inst.BeginAtHome(this);
    }

    /// <summary>Sends the result of the last fight to the server, if it hasn't got it yet.</summary>
    private static void HandInResult()
    {
        FightUnderWay.GetInstance().Leave();
        FightResultApi.HandIn();
    }

    /// <summary>
    /// Shows what the last gacha draw has brought. This is for a player who hasn't seen it, because the server's answer was
    /// lost or the game ended before the summon.
    /// </summary>
    private static void TellOfLastDraw()
    {
        var drawn = Store.lastDraw;
        Store.lastDraw = [];
        var units = drawn.Select(id => MasterDataManage.Require<MUnit>(id)).OrderByDescending(unit => unit.StarLevel).ToList();
        var names = units.Select(unit => $"★{unit.StarLevel} {unit.name}");

        // Of several units of one kind, the draw has brought the last.
        var held = units.Select(unit => DataManage.GetInstance().unitList.FindLast(each => each.mUnitId == unit.id));
        MessageBoxManage.ShowOneBtnPopup(
            LanguageManager.Get("lastDraw", string.Join('、', names)), () => GreetingSeenApi.See(Greeting.LastDraw), "OK",
            UnseenDraw.Inset([.. held.OfType<UserUnitData>()]));
    }

    public void checkLoginBonus()
    {
        // The player may have read the notices until the next day. Then this day's bonus can't be had any more.
        if (GlobalManager.GetInstance().CheckedIsNewDay()) return;
        LoginBonusControl.checkLoginBonus();
        Store.startUpType = StartUpType.None;
    }

    public void OpenPVPEndRewardUI() => Entrances.SeasonReward();

    private static void AnnounceGuilds()
    {
        GreetingSeenApi.See(Greeting.Guilds);
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("guildkaifangle"), enterLabel: "OK");
    }
}
