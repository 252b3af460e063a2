namespace Yorunami.Client;

// What greets the player, one after the other: the day's notices, the login bonus, the season's reward.
public sealed partial class MyPage
{
    private string? owedScene;

    /// <summary>It lies open, and has nothing more to tell the player.</summary>
    public bool IsAtRest => HasGreeted && owedScene is null;

    private bool HasGreeted =>
        Navigation.uiShowType == UIShowType.MyPage && GameUtilTool.IsViewTop(Owner) && childViewStack.Peek() == null
        && (Store.isReceivekLoginBonus || !LoginBonusControl.IsFirstLogin()) && Store.pvpRedWhiteRewardData is null;

    public void OpenFirstLoginWebView()
    {
        if (!LoginBonusControl.IsCompleteTutorial() || GlobalManager.GetInstance().CheckedIsNewDay()) return;
        if (Store.isReceivekLoginBonus || !LoginBonusControl.IsFirstLogin()) return;
        if (!Store.greetings.Awaits(Greeting.Notices))
        {
            checkLoginBonus();
            return;
        }

        if (TryGetView<CommonWebView>() == null) CommonWebView.ShowNotices();
        TryGetView<CommonWebView>()?.callBack = checkLoginBonus;
    }

    /// <summary>In front of whatever opens first, since the player may be on the way to the next fight.</summary>
    private static void TellOfLastFight()
    {
        if (Store.lastFight is not { } fight) return;
        Store.lastFight = null;

        // A login that comes while it is being told brings it again.
        if (!Store.greetings.Awaits(Greeting.LastFight)) return;
        GreetingSeenApi.See(Greeting.LastFight);
        MessageBoxManage.ShowOneBtnPopup(fight.Text, enterLabel: "OK");
    }

    private void FindOwedScene() => owedScene = TutorialViewController.isTutorial ? null : OwedScenes.Next;

    // News of what the victory has opened waits for its end.
    private void TellOwedScene()
    {
        if (owedScene is null || !HasGreeted || !MessageBoxManage.IsIdle || SceneConstant.changePageLoading.IsRunning) return;
        if (TutorialViewController.Inst.curLogic is not null || NovraManager.Instance.IsPlaying) return;
        OwedScenes.Tell(owedScene, () => GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear));
    }

    private static void HandInResult()
    {
        FightUnderWay.GetInstance().Leave();
        FightResultApi.HandIn();
    }

    /// <summary>The answer was lost on its way, or the game ended before the summon did.</summary>
    private static void TellOfLastDraw()
    {
        if (TutorialViewController.isTutorial || Store.lastDraw is not [_, ..] drawn) return;
        Store.lastDraw = [];
        var units = drawn.Select(id => MasterDataManage.Require<MUnit>(id)).OrderByDescending(unit => unit.StarLevel).ToList();
        var names = units.Select(unit => $"★{unit.StarLevel} {unit.name}");
        var held = units.Select(unit => DataManage.GetInstance().unitList.FindLast(each => each.mUnitId == unit.id));
        MessageBoxManage.ShowOneBtnPopup(
            LanguageManager.Get("lastDraw", string.Join('、', names)), () => GreetingSeenApi.See(Greeting.LastDraw), "OK",
            UnseenDraw.Inset([.. held.OfType<UserUnitData>()]));
    }

    public void checkLoginBonus()
    {
        // Notices may lie open until the day is over, and with it the time of its cards.
        if (GlobalManager.GetInstance().CheckedIsNewDay()) return;
        LoginBonusControl.checkLoginBonus();
        Store.startUpType = StartUpType.None;
    }

    public void OpenPVPEndRewardUI() => Entrances.SeasonReward();

    private void onTutorialEndEvent()
    {
        miniChat.Owner.SetActive(true);
        TellOfLastDraw();
        OpenFirstLoginWebView();
    }

    private void OnLoginBounsComplete() => OpenPVPEndRewardUI();

    // A screen that is about to be reopened would cover the notices, so they wait for it.
    private void Welcome()
    {
        if (TutorialViewController.isTutorial) Entrances.Tutorial();
        else if (isFirstInitialize && Navigation.uiShowType != UIShowType.MyPage) return;
        else if (HasJustUnlockedGuilds()) AnnounceGuilds();
        else if (HasResultWithoutBonus()) OpenPVPEndRewardUI();
        else OpenFirstLoginWebView();
    }

    // The camps' week ends in the evening, when the day's bonus, which their result follows, may be long past.
    private static bool HasResultWithoutBonus() => Store.pvpRedWhiteRewardData is not null && !LoginBonusControl.IsFirstLogin();

    private bool HasJustUnlockedGuilds() =>
        miniChat.Owner.IsActive && TutorialViewController.Inst.curLogic is null && Navigation.uiShowType == UIShowType.MyPage
        && GuildNews.MayJoin && Store.greetings.Awaits(Greeting.Guilds);

    private void AnnounceGuilds()
    {
        GreetingSeenApi.See(Greeting.Guilds);
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("guildkaifangle"), OpenFirstLoginWebView, "OK");
    }
}
