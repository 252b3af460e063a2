namespace Yorunami.Client;

// Four of the buttons show an explanation while they are held down.
public sealed partial class MyPage
{
    private const int NoButton = 0;
    private const float StoryEffTime = 1.6f, StoryEffScale = 1.5f, StoryLift = 4;

    [Wired] public Button PresentBtn = null!, InfoTextBtn = null!, EventTextBtn = null!, LimitedsaleBtn = null!;
    [Wired] public Button UnitBtn = null!, GachaBtn = null!, ShopBtn = null!, DiscShop = null!, TaskBtn = null!;
    [Wired] public Button FriendBtn = null!, guildBtn = null!, StoryBtn = null!, BattleBtn = null!;
    [Wired] public Image StoryBtnBg = null!;
    [Wired] public Transform storyFace = null!;
    [Wired] public SceneObject Gacha_light = null!, Unit_light = null!, Mission_light = null!, Shop_light = null!;
    [Wired] public MyPageBtnTips Gacha_tips = null!, Unit_tips = null!, Mission_tips = null!, DiscountShop_tips = null!;
    [Wired] public UITimer lightTimer = null!;

    // The place in Explained of the button that is held down, counted from 1, or NoButton.
    private int onDownBtnType;

    // Whether TryTakeClick accepts the next click. It doesn't if the button has just shown its explanation.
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
        if (TryTakeClick()) unitMenuList.ChangeState();
    }

    public void OnGachaBtnEvent()
    {
        if (!TryTakeClick()) return;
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

    /// <summary>Starts the timer after which a button that is held down shows its explanation.</summary>
    public void OnBtnDownEvent(int type)
    {
        onDownBtnType = type;
        isClickOpenUI = true;
        lightTimer.RePlay();
    }

    /// <summary>Hides the explanation of the button that was held down.</summary>
    public void OnBtnUpEvent()
    {
        lightTimer.Pause();
        onDownBtnType = NoButton;
        RefreshExplanations();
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

    // The button was named after a sale, but it plays a scene.
    private void OnLimitedsaleEvent() => Entrances.ByTap(Entrances.PlayRehearsalScene);

    private void OnDiscShopEvent() => OnShopBtnEvent();

    private void OnTaskBtnEvent()
    {
        if (TryTakeClick()) Entrances.ByTap(Entrances.Missions);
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

    private bool TryTakeClick()
    {
        var counts = isClickOpenUI;

        // The next click counts again. OnBtnDownEvent also sets this, but a key doesn't call OnBtnDownEvent.
        isClickOpenUI = true;
        return counts;
    }

    // Called when a button has been held down for a moment.
    private void lightStepEvent()
    {
        isClickOpenUI = false;
        RefreshExplanations();
        lightTimer.Pause();
    }

    private void RefreshExplanations()
    {
        foreach (var (index, (light, tips)) in Explained.Index())
        {
            var isHeld = index + 1 == onDownBtnType;
            light.SetActive(isHeld);
            if (isHeld) tips.Show();
            else tips.Hide();
        }
    }

    // Only the picture on the button floats. The button itself doesn't move, so that it is easy to hit.
    private void PlayStoryBtnEff()
    {
        storyFace.TweenLocalY(StoryLift, StoryEffTime / 2).Looped(backAndForth: true);
        StoryBtnBg.TweenAlpha(0, StoryEffTime).Looped();
        StoryBtnBg.Transform.TweenScale(StoryEffScale, StoryEffTime).Looped();
    }
}
