/*
 * Fills the account tab of the settings from the player data whenever it is enabled, and opens the
 * popups and pages behind its buttons. It keeps no copy of the data, so each refresh reads
 * DataManage.Player again. Two parts are also redrawn while the tab stays open: the SNS popups
 * call back into UpdateSns, and SettingControl ties RefreshHeadIcon to the event for a new head
 * icon.
 */
namespace Yorunami.Client;

public sealed class SettingAccountControl : Component
{
    [Wired] public Text textName = null!, textRank = null!, textID = null!, textGuild = null!;

    /// <summary>Shows the game's version, despite its name.</summary>
    [Wired] public Text textSNSID = null!;

    [Wired] public Text textConnect = null!;
    [Wired] public Text textCrystals = null!, textCrystalParts = null!;
    [Wired] public GameImage imgHead = null!, imgGuild = null!;
    [Wired] public SceneObject imgMale = null!, imgFeMale = null!, imgOfficial = null!, imgFaceBook = null!, imgTwitter = null!;
    [Wired] public Button btnGuild = null!, btnSNS = null!;
    [Wired] public CrystalInfoControl crystalInfo = null!;

    private static PlayerData Player => DataManage.Player;
    /// <summary>
    /// Any other snsType counts as not linked. This decides both which popup the SNS button opens
    /// and what textConnect says.
    /// </summary>
    private static bool IsLinkedToSns => Player.snsType is SNStype.FACE_BOOK or SNStype.TWITTER;

    public void RefreshHeadIcon()
    {
        // Despite its name, snsIconUrl is no address. It names the character whose head the player has chosen, or is empty. The
        // character's atlas has the same name.
        var isCharacter = MasterDataManage.All<MNpcRole>().Any(role => role.image_resource_name == Player.snsIconUrl);
        // A name without a matching record falls through to the default picture, so no atlas is
        // requested that the master data doesn't know.
        if (isCharacter)
        {
            imgHead.ResetSprite(Player.snsIconUrl, "photo");
            return;
        }

        var defaultPicture = Player.gender == UIIconFactory.Woman ? "photo-woman" : "photo-man";
        imgHead.ResetSprite(UIIconFactory.COMMON_UI_ATLAS, defaultPicture);
    }

    protected override void OnEnabled()
    {
        // Without player data the whole refresh is skipped, and the texts, pictures and buttons
        // stay as they were.
        if (DataManage.GetInstance().playerData is null) return;
        btnGuild.Interactable = PlayerData.isOpenGuild;
        btnSNS.Owner.SetActive(ServiceConfigUtil.Switches.IsOpenSns);
        ShowProfile();
        ShowGuild();
        RefreshHeadIcon();
        UpdateSns();
    }

    private void OpenHeadSetting()
    {
        UiSound.Tap();
        // The popup hands nothing back. It sends the choice when it closes, and the picture here
        // changes only with the next RefreshHeadIcon.
        InstantiateController.Open<PlayerHeadSettingPanel>(PrefabPaths.SETTING_ROLE_HEAD_SETTING_PANEL_PATH);
    }

    private void onBtnGuildClick()
    {
        UiSound.Tap();
        if (GuildNews.CheckMayJoin()) Entrances.Guild();
    }

    private void onBtnSnsClick()
    {
        UiSound.Tap();
        if (IsLinkedToSns)
        {
            InstantiateController.Open<SnsSetting>(PrefabPaths.SETTING_SNS_UNBUNDING, panel => panel.Unlinked = OnUnlinked);
            return;
        }
        // The state is set on the shared SNSmanager before the panel opens, so it is already in
        // place when the panel starts.
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.BAND;
        InstantiateController.Open<SnsPanel>(PrefabPaths.SETTING_SNS_PANEL, panel => panel.DelegateCallBack = onBandSuccess);
    }

    private void onBandSuccess()
    {
        UpdateSns();
        MessageBoxManage.Tell("snsbangdinchenggong");
    }

    /// <summary>
    /// After unlinking, the head is redrawn too, from what snsIconUrl holds by then.
    /// </summary>
    private void OnUnlinked()
    {
        UpdateSns();
        RefreshHeadIcon();
    }

    private void onBtnConsultationClick() => AccountViews.OpenSupport();

    private void onBtnChangeMobileClick()
    {
        UiSound.Tap();
        InstantiateController.Open<ChangeMobileControl>(PrefabPaths.SETTING_CHANGE_MOBILE);
    }

    private void onBtnTreatyClick() => CommonWebView.OpenLink(PageLink.TermsInSettings);

    private void onBtnBusinessTreatyClick() => CommonWebView.OpenLink(PageLink.Commerce);

    private void onBtnCapitalTreatyClick() => CommonWebView.OpenLink(PageLink.Funds);

    private void onBtnUrlClick() => CommonWebView.OpenLink(PageLink.Privacy);

    private void onBtnRightsClick() => CommonWebView.OpenLink(PageLink.Rights);

    // The button to the game's official website, which opens in the player's browser.
    private void onBtnbtnCodeClick()
    {
        UiSound.Tap();
        Device.OpenAddress(CommonWebView.LinkAddress(PageLink.Station));
    }

    private void onBtnCrystalInfoClick()
    {
        UiSound.Tap();
        // No numbers are passed on, because CrystalInfoControl reads them itself when it is
        // enabled.
        crystalInfo.Owner.SetActive(true);
    }

    private void ShowProfile()
    {
        textName.Value = Player.name;
        textRank.Value = $"Rank.{Player.rank}";

        // The invitation code is the player's id.
        textID.Value = "ID. " + Player.invitationCode;
        textSNSID.Value = $"Version:{GlobalManager.GetInstance().gameVersion}";

        imgOfficial.SetActive(Player.IsOfficial);
        imgMale.SetActive(Player.gender == UIIconFactory.Man);
        // The two conditions are opposites, so exactly one of the marks is visible.
        imgFeMale.SetActive(Player.gender != UIIconFactory.Man);
        textCrystals.Value = GameUtilTool.NumberThreeSprite(Player.coin);
        // The first number is the bought part, the second the free one. With 500 crystals of which
        // 120 are free, they are 380 and 120.
        textCrystalParts.Value = LanguageManager.Get(
            "settingCrystalParts",
            GameUtilTool.NumberThreeSprite(Player.coin - Player.freeCoin), GameUtilTool.NumberThreeSprite(Player.freeCoin));
    }

    private void ShowGuild()
    {
        // Without a positive societyId, guildInfo is ignored even if it is set. If it is null
        // despite a positive id, the same fallback name and emblem appear.
        var guild = Player.societyId > 0 ? DataManage.GetInstance().guildInfo : null;
        textGuild.Value = guild?.name ?? LanguageManager.Get("wugonghui");
        imgGuild.ResetSprite(UIIconFactory.GUILD_ATLAS, guild?.icon ?? UIIconFactory.NoGuildEmblem);
    }

    private void UpdateSns()
    {
        // The setting hides only the marks. A player linked to FACE_BOOK who has turned it off
        // sees neither mark, but textConnect still shows the link.
        var showsMark = SettingManager.IsOn(SettingManager.SNS_SHOW);
        imgFaceBook.SetActive(showsMark && Player.snsType == SNStype.FACE_BOOK);
        imgTwitter.SetActive(showsMark && Player.snsType == SNStype.TWITTER);
        textConnect.Value = LanguageManager.Get(IsLinkedToSns ? "liandongzhong" : "settingNotLinked");
    }
}
