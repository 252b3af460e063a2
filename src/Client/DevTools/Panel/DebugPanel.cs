namespace Yorunami.Client;

/// <summary>
/// A panel with switches for developers. It opens only for players who are on the server's list of developers. It gives them no
/// rights on the server: the requests that it sends are allowed to every player.
/// </summary>
public sealed partial class DebugPanel : Component
{
    private const int UsualPvpSeconds = 99, MostPvpSeconds = 999;

    [Wired] public SceneObject debugPanel = null!, openBtn = null!;
    [Wired] public Text logPathText = null!, versionText = null!, playerIdText = null!;

    /// <summary>Shows the size of the window.</summary>
    [Wired] public Text fblText = null!;
    [Wired] public Text serverTimeTxt = null!, nowTxt = null!, trueTxt = null!;
    [Wired] public InputField pvpTimeText = null!, changePlayerIdTxt = null!, playerCodeTxt = null!;
    [Wired] public UnitDebugPanel unitDebugPanel = null!;
    public InputField? battleSpeedTxt;
    public string logPath = "";

    private static GlobalManager Global => GlobalManager.GetInstance();

    private static bool IsDebugPlayer => !GlobalManager.IsNUll && Global.isDebugPlayer;

    /// <summary>Opens the panel, or closes it if it is open.</summary>
    public void Open()
    {
        // This text is set for every player, but only developers get to see it.
        versionText.Value = "server:" + LabelOf(ServiceConfigUtil.env);
        if (!IsDebugPlayer) return;

        debugPanel.SetActive(!debugPanel.ActiveSelf);
        logPathText.Value = "Log Path:" + logPath;
        versionText.Value += " Version:" + Global.gameVersion;
        ShowPlayerId();
        serverTimeTxt.Value = "Server Time:" + Global.NowDateTime;
        battleSpeedTxt?.Text = Global.battleSpeedScale.General();
        ShowDownLoadURL();
    }

    /// <summary>Shows the address from which the game downloads, and the one that the configuration names.</summary>
    public void ShowDownLoadURL()
    {
        nowTxt.Value = ServiceConfigUtil.ResourcesUrlHead;
        trueTxt.Value = ServiceConfigUtil.ResourcesConfigUriHead;
    }

    /// <summary>Shows a figure on the home screen.</summary>
    public void UnitReView(InputField field)
    {
        if (field.Text.TypedInt() is not { } id || MasterDataManage.GetMasterData<MUnitStructureList>(id) is not { } structure)
            return;

        // With another id than that of the player's main unit, the home screen builds a new figure.
        MyPageManager.GetInstance().mainUnitid = id;
        if (GameView.TryGetView<MyPage>() is not { } home) return;
        home.ShowModel(structure);
        Close();
    }

    public void NovraTest(Text label)
    {
        NovraManager.Instance?.start(label.Value);
        Close();
    }

    public void PlayOnLineMusic() => MusicManager.GetInstance().AutoPlay(MusicManager.MusicStyle.def, autoSaveStyle: true);

    public void OnTextBtn() => MessageBoxManage.GetInstance().showSrollText("dsadsdsaddsadsadsadsads");

    /// <summary>Switches all sound off, or on again.</summary>
    public void SoundOff()
    {
        var sound = SoundControll.GetInstance();
        sound.SaveSoundVolume(SoundVolumeType.SOUND_ON, sound.IsSoundOn ? 0 : 1);
        Preferences.Save();
        sound.BackgoundMusicSwitch();
        sound.SoundEffectSwitch();
    }

    /// <summary>Makes the log console available.</summary>
    public void StartLog() => GameInitialization.GetInstance()?.Owner.GetOrAdd<AppDebug>();

    public void OnSetPVPTime()
    {
        if (pvpTimeText.Text.TypedInt() is { } seconds) StorePvpTime(Math.Min(seconds, MostPvpSeconds));
    }

    protected override void OnStarted()
    {
        BeginLog();
        StorePvpTime(Preferences.GetInt(BattleUIManage.PvpTimerPreference, UsualPvpSeconds));
        var scale = Vector2.Truncate(Screen.Size / Screen.ReferenceSize * 100) * 0.01f;
        fblText.Value = $"w:{Screen.Size.X}   h:{Screen.Size.Y}   ws:{scale.X.General()}  hs:{scale.Y.General()}";
    }

    protected override void OnFrame()
    {
        // Other players don't get the button, because it would take their touches. Whether the player is a developer is looked up
        // in every frame, because the list of developers is read again after a restart.
        openBtn.SetActive(IsDebugPlayer);
        if (!IsDebugPlayer) debugPanel.SetActive(false);
        if (Queue == null && unitDebugPanel.Owner.ActiveSelf) unitDebugPanel.OnClose();
    }

    protected override void OnDestroyed()
    {
        unitTouches.RemoveAll();
        EndLog();
    }

    private static string LabelOf(DevEnvironment environment) => environment switch
    {
        DevEnvironment.Dev_CH => "CH_DEVELOP",
        DevEnvironment.Dev_JP => "JP_DEV",
        DevEnvironment.Dev_JP_DATA => "DEVELOP_DATA",
        DevEnvironment.Pro => "JP_PRO",
        DevEnvironment.Stg => "JP_STG",
        DevEnvironment.APPCheck => "APPCheck",
        _ => "",
    };

    private void Close() => debugPanel.SetActive(false);

    private void ShowPlayerId()
    {
        if (DataManage.IsNUll || DataManage.GetInstance().playerData is not { } player) return;

        // Before the login the game doesn't know the player, but the device may have their id.
        var id = player.playerId == PlayerData.UnknownId
            ? Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey)
            : $"{player.playerId}";
        playerIdText.Value = "playerId:" + id;
    }

    private void StorePvpTime(int seconds)
    {
        Preferences.SetInt(BattleUIManage.PvpTimerPreference, seconds);
        Preferences.Save();
        pvpTimeText.Text = $"{seconds}";
    }
}
