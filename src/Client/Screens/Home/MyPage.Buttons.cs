namespace Yorunami.Client;

// The buttons. Four of them explain themselves while they are held down.
public sealed partial class MyPage
{
    private const int NoButton = 0;
    private const float StoryEffTime = 1.6f, StoryLift = 4;

    [Wired] public Button PresentBtn = null!, InfoTextBtn = null!, EventTextBtn = null!, LimitedsaleBtn = null!;
    [Wired] public Button UnitBtn = null!, GachaBtn = null!, ShopBtn = null!, DiscShop = null!, TaskBtn = null!;
    [Wired] public Button FriendBtn = null!, guildBtn = null!, StoryBtn = null!, BattleBtn = null!;
    [Wired] public Image StoryBtnBg = null!;
    [Wired] public Transform storyFace = null!;
    [Wired] public SceneObject Gacha_light = null!, Unit_light = null!, Mission_light = null!, Shop_light = null!;
    [Wired] public MyPageBtnTips Gacha_tips = null!, Unit_tips = null!, Mission_tips = null!, DiscountShop_tips = null!;
    [Wired] public UITimer lightTimer = null!;

    // Counts from 1 through the explained buttons.
    private int onDownBtnType;

    // Letting go of a button that has explained itself is no click.
    private bool isClickOpenUI = true;

    private (SceneObject Light, MyPageBtnTips Tips)[] Explained =>
        [(Gacha_light, Gacha_tips), (Unit_light, Unit_tips), (Mission_light, Mission_tips), (Shop_light, DiscountShop_tips)];

    public void OnStoryBtnEvent() => Entrances.ByTap(Entrances.WorldMap);

    public void OnShopBtnEvent()
    {
        if (PlayerData.isOpenShop) Entrances.ByTap(() => Entrances.Shop());
    }

    public void OnUnitBtnEvent()
    {
        UiSound.Tap();
        if (IsClick()) unitMenuList.ChangeState();
    }

    public void OnGachaBtnEvent()
    {
        if (!IsClick()) return;
        Entrances.ByTap(() => Entrances.Gacha());
        Navigation.gachaIsNew = false;
    }

    public void OnMenuBtnEvent()
    {
        unitMenuList.CloseThis();
        menuList.OpenThis();
    }

    public void OnMusicBtnEvent() => Entrances.ByTap(Entrances.Music);

    public void OpenChatUIEvent() => Entrances.ByTap(Entrances.Chat);

    public void ChangeTopUnitEvent() => Entrances.MainUnitDetail();

    public void JoinChatRoom()
    {
        if (ChatManager.IsReachable) this.Ask<ChatJoinRoomApi>(request => request.Request());
    }

    public void OnBtnDownEvent(int type)
    {
        (onDownBtnType, isClickOpenUI) = (type, true);
        lightTimer.RePlay();
    }

    public void OnBtnUpEvent()
    {
        lightTimer.Pause();
        onDownBtnType = NoButton;
        Explain();
    }

    private void BindButtons()
    {
        PresentBtn.Clicked.Add(OnPresentBtnEvent);
        InfoTextBtn.Clicked.Add(OnInfoBtnEvent);
        EventTextBtn.Clicked.Add(OnEventTextBtnEvent);
        LimitedsaleBtn.Clicked.Add(OnLimitedsaleEvent);
        UnitBtn.Clicked.Add(OnUnitBtnEvent);
        GachaBtn.Clicked.Add(OnGachaBtnEvent);
        ShopBtn.Clicked.Add(OnShopBtnEvent);
        DiscShop.Clicked.Add(OnDiscShopEvent);
        TaskBtn.Clicked.Add(OnTaskBtnEvent);
        FriendBtn.Clicked.Add(OnFriendBtnEvent);
        guildBtn.Clicked.Add(OnGuildBtnEvent);
        StoryBtn.Clicked.Add(OnStoryBtnEvent);
        BattleBtn.Clicked.Add(OnBattleBtnEvent);
        lightTimer.Pause();
        lightTimer.StepEvent = lightStepEvent;
    }

    private void OnPresentBtnEvent()
    {
        Entrances.Presents();
        UiSound.Dialog();
    }

    private void OnInfoBtnEvent() => CommonWebView.OpenNotices();

    private void OnEventTextBtnEvent() => CommonWebView.OpenLink(PageLink.Events, "homeEvents");

    private void OnLimitedsaleEvent() => Entrances.ByTap(Entrances.Rehearsal);

    private void OnDiscShopEvent() => OnShopBtnEvent();

    private void OnTaskBtnEvent()
    {
        if (IsClick()) Entrances.ByTap(Entrances.Missions);
    }

    private void OnFriendBtnEvent() => Entrances.ByTap(() => Entrances.Friends());

    private void OnGuildBtnEvent() => GuildNews.Enter(this);

    private void OnBattleBtnEvent()
    {
        if (Entrances.IsBattleModeOpen)
        {
            Entrances.BattleModes();
        }
        else
        {
            MessageBoxManage.ShowOneBtnPopup(
                LanguageManager.Get("xianzaizhengzaizhunbeizhong", DataManage.Parameters.arenaPvpRankCondition));
        }

        UiSound.Tap();
    }

    private bool IsClick()
    {
        var counts = isClickOpenUI;
        isClickOpenUI = true;
        return counts;
    }

    private void lightStepEvent()
    {
        isClickOpenUI = false;
        Explain();
        lightTimer.Pause();
    }

    private void Explain()
    {
        foreach (var (index, (light, tips)) in Explained.Index())
        {
            var isHeld = index + 1 == onDownBtnType;
            light.SetActive(isHeld);
            if (isHeld) tips.Show();
            else tips.Hide();
        }
    }

    // Only the face floats: the button stays under the finger.
    private void PlayStoryBtnEff()
    {
        storyFace.TweenLocalY(StoryLift, StoryEffTime / 2).Looped(backAndForth: true);
        StoryBtnBg.TweenAlpha(0, StoryEffTime).Looped();
        StoryBtnBg.Transform.TweenScale(1.5f, StoryEffTime).Looped();
    }
}
