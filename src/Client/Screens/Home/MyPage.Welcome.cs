namespace Yorunami.Client;

// What home has to tell the player, one thing after the other.
public sealed partial class MyPage
{
    private string? owedScene;
    private bool hasToldAll;

    /// <summary>It is free, and has nothing more to tell by itself: guides may begin.</summary>
    public bool IsAtRest => hasToldAll && IsFree;

    /// <summary>Nothing lies over it, no other screen is on its way, and nobody else speaks.</summary>
    private bool IsFree => ViewController.GetInstance().Peek() == this && childViewStack.Peek() == null
        && Navigation.uiShowType == UIShowType.MyPage
        && !SceneConstant.changePageLoading.IsCovering && !SceneConstant.waitPanle.Owner.IsActive
        && MessageBoxManage.IsIdle && !NovraManager.Instance.IsPlaying
        && !TutorialViewController.isTutorial && TutorialViewController.Inst.curLogic is null;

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

    /// <summary>Begins with the first thing that is due.</summary>
    private void TellNext()
    {
        if (IsAtRest && Store.guildMessageList.Count == 0) return;
        hasToldAll = false;
        if (!IsFree) return;
        (bool IsDue, Action Tell)[] news =
        [
            (Store.lastDraw.Count > 0, TellOfLastDraw),
            (Store.greetings.Awaits(Greeting.Guilds) && GuildNews.MayJoin, AnnounceGuilds),
            (!Store.isReceivekLoginBonus && LoginBonusControl.IsFirstLogin(), OpenFirstLoginWebView),
            (Store.pvpRedWhiteRewardData is not null, OpenPVPEndRewardUI),
            (Store.guildMessageList.Count > 0, GuildNews.ShowGuildMessagePopup),
            (owedScene is not null, TellOwedScene),
            (true, LetGuidesBegin),
        ];
        Array.Find(news, each => each.IsDue).Tell();
    }

    private void FindOwedScene() => (owedScene, hasToldAll) = (TutorialViewController.isTutorial ? null : OwedScenes.Next, false);

    private void TellOwedScene()
    {
        if (!SceneConstant.changePageLoading.IsRunning) OwedScenes.Tell(owedScene, FindOwedScene);
    }

    private void LetGuidesBegin()
    {
        hasToldAll = true;
        TutorialViewController.Inst.BeginAtHome(this);
    }

    private static void HandInResult()
    {
        FightUnderWay.GetInstance().Leave();
        FightResultApi.HandIn();
    }

    /// <summary>The answer was lost on its way, or the game ended before the summon did.</summary>
    private static void TellOfLastDraw()
    {
        var drawn = Store.lastDraw;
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

    private static void AnnounceGuilds()
    {
        GreetingSeenApi.See(Greeting.Guilds);
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("guildkaifangle"), enterLabel: "OK");
    }
}
