namespace Yorunami.Client;

// The visit to the stall. The first tap shows it from near, and the second one asks for its gift.
public sealed partial class GayBarScript
{
    private const float NearScale = 2.2f, NearSignScale = 0.6f;

    private static readonly Vector2 Focus = new(254, 124);

    [Wired] public Transform body = null!;

    private GaybarApi? request;
    private bool isNear;

    private bool IsGiving => request is { IsDone: false } || NovraManager.Instance.IsPlaying;

    public void onGaybarClickHandle()
    {
        var isLocked = gaybarLock.Owner.ActiveSelf;
        var isChosen = gaybarSelectTargetSam.IsShown;
        var hasGift = gaybarPromit.ActiveSelf;
        if (isLocked) TellWhatOpensIt();
        else if (!isChosen) ComeNear(isSlow: false);
        else if (!hasGift) MessageBoxManage.Tell("weidaolingqushijian");
        else if (!IsGiving) AskForTheGift();
    }

    public void Deselect()
    {
        gaybarSelectTargetSam.ShowTarget(false);
        isNear = false;
    }

    /// <summary>Shows how the stall opens for the first time, and then shows it from near.</summary>
    public void TryOpenArenaAm(Action? end = null)
    {
        if (Owner.IsActive) StartRoutine(ShowOpening(end));
    }

    // Called after each zoom, also after the one that ComeNear starts.
    protected override void OnComingBack()
    {
        body.LocalScale = new Vector3(isNear ? NearScale : 1);
        var signScale = new Vector3(isNear ? NearSignScale : 1);
        sign.Transform.LocalScale = signScale;
        arrowGo.Transform.LocalScale = signScale;
    }

    private static void TellWhatOpensIt() => MessageBoxManage.ShowOneBtnPopup(
        LanguageManager.Get("meiyoukaiqi", Condition is { } quest ? PlayerData.WhereToFind(quest) : ""));

    private void ComeNear(bool isSlow)
    {
        // The list of quests closes with a sound of its own.
        if (MyPageManager.GetInstance().isOpenQuestPanel) mapWorldQuest.questSelectPanel.onCloseHandle();
        else UiSound.Tap();
        gaybarSelectTargetSam.ShowTarget(true);
        isNear = true;
        Owner.BringToFront();
        mapWorldQuest.ZoomIn(Focus, isSlow);
        mapWorldQuest.KillAllArrowTWeener();
    }

    private void AskForTheGift()
    {
        UiSound.Tap();
        request = this.Ask<GaybarGetNovraNameApi>(asking => asking.Request()).Then(answer => getGayBarBack(answer.Gift));
    }

    // Plays the scene that comes before the gift.
    private void getGayBarBack(GaybarData? gift)
    {
        if (gift is null) return;
        NovraManager.Instance.start(gift.novraName, () => Collect(gift.gaybarId));
    }

    private void Collect(int gaybarId)
    {
        if (IsGone) return;
        request = this.Ask<GaybarReceiveRewardApi>(asking => asking.Request(gaybarId))
            .Then(answer => getGayBarBackNovra(answer.Gift));
    }

    // Shows the gift, which the player has now.
    private void getGayBarBackNovra(GaybarData? gift)
    {
        if (gift is null) return;
        updateGaybar();
        mapWorldQuest.stallGift.Present(gift, gaybarTime);
    }

    private IEnumerable<Wait> ShowOpening(Action? end)
    {
        mapWorldQuest.inputBlock.SetActive(true);
        yield return Wait.UnscaledSeconds(0.1f);
        yield return Wait.For(mapWorldQuest.newArea.Announce("mapNewStall", gaybarName.Value, picture.Sprite));
        picture.TweenColor(Color.White, AreaLight.SwellSeconds);
        yield return Wait.For(Unlock(picture, gaybarLock, mapWorldQuest.LightOf(MapWorldQuestScript.StallArea)));
        updateGaybar();
        sign.TweenAlpha(0, AreaLight.SwellSeconds).From();
        yield return Wait.For(arrowGo.TweenAlpha(0, AreaLight.SwellSeconds).From());
        mapWorldQuest.inputBlock.SetActive(false);
        ComeNear(isSlow: true);
        end?.Invoke();

        // The guide that explains the stall waits for this event.
        GlobalEvent.inst.Dispatch(GlobalEventType.TutorialWaitSomething);
    }
}
