namespace Yorunami.Client;

/// <summary>
/// The summon, which presents a drawn unit. It never ends by itself. After a while any tap ends it, even one on a button of the
/// results screen beneath.
/// </summary>
public sealed class GachaEffect : UnitEffectBase
{
    public const int LowestRareStars = 4;

    // The film has climaxes from 1 to this number. Climax 1 is for units with one star, and so on up to 5. The last climax is
    // also for units with five stars.
    private const int LastClimax = 6, PercentWithLastClimax = 50;

    private const float ClimaxSecondsBeforeSkip = 3.4f, ClimaxSecondsBeforeGuidedSkip = 13.8f;
    private const float VoiceSeconds = 7.8f;

    private const string BuildUp = "28_Gacha01", FinalPicture = "ef_gacha_result1";

    private static readonly string[] Cues =
    [
        BuildUp, "28_Gacha02", "28_Gacha03-2", "28_Gacha03-1", "28_Gacha04", "28_Gacha05", "28_Gacha06", "28_Gacha07",
        "28_Gacha08",
    ];

    private UserUnitData? userUnitData;

    // The film's animator until the climax has begun, then null.
    private Animator? animator;

    private SummonFilm? film;
    private Action? presentWhenLoaded;
    private bool isLoaded;

    // Whether a unit still has to play its winning pose. If a draw brings several units, only the first one plays the pose.
    private bool isPlayAnimation = true;

    // Whether the unit is rare.
    private bool _isSpacal;

    /// <summary>The animator's state for the climax of the present unit, such as "special3".</summary>
    public string playName { get; private set; } = "special";

    /// <summary>The unit's place among the drawn units, from 1, and how many there are.</summary>
    public (int Number, int Of) Place { get; set; }

    /// <summary>Called when the film's white light uncovers the results screen.</summary>
    public Action? Revealed { get; set; }

    /// <summary>Called when the unit has been visible for a while, so that the results screen can show its buttons.</summary>
    public Action? Seen { get; set; }

    /// <summary>Whether a guide is running. It waits for the end of the summon before it points at the next button.</summary>
    public static bool IsGuided => TutorialViewController.Inst.curLogic is not null;

    public bool IsBuildingUp => film != null && film.CoversScreen;

    public bool CanSkip => isSkip;

    public override void InitEffect()
    {
        base.InitEffect();
        isLoaded = true;
        BeginFilm();
        presentWhenLoaded?.Invoke();
    }

    public void LoadForNextUnit()
    {
        // If the effect isn't in the table, there is no film to load.
        if (mEffectData is null) return;

        StopCues();
        MultipleGachaNextInit();
        BeginFilm();
    }

    public void SetGachaResult(UserUnitData unit, int starCount)
    {
        if (!isLoaded)
        {
            presentWhenLoaded = () => SetGachaResult(unit, starCount);
            return;
        }

        presentWhenLoaded = null;
        if (effectGO == null)
        {
            GotoEnd();
            return;
        }

        userUnitData = unit;
        _isSpacal = starCount >= LowestRareStars;
        SetUnitStructureList(unit.structureData!);
        ShowUnit();

        var climax = ClimaxFor(starCount);
        playName = $"special{climax}";
        animator = effectGO.Get<Animator>();
        animator?.SetInteger("Run", climax);
        film?.Cast(unit3DModel?.Figure, Place);
        effectGO.BringToFront();
    }

    /// <summary>Notes that the summon is over, so that a further tap doesn't end it once more.</summary>
    public void FinishEffectCallBack() => isSkip = false;

    public void SkipIfAllowed()
    {
        if (isSkip) CheckSkip();
    }

    public void playGacha02() => UiSound.Play("28_Gacha02");

    public void playGacha03() => UiSound.Play(_isSpacal ? "28_Gacha03-2" : "28_Gacha03-1");

    public void BreakOffMusic() => SoundControll.GetInstance().DeleteFromPlayinglist(BuildUp, time: 0.1f);

    public void playGacha04()
    {
        BreakOffMusic();
        UiSound.Play("28_Gacha04");
    }

    public void playGacha05() => UiSound.Play("28_Gacha05");

    public void playGacha06() => UiSound.Play("28_Gacha06");

    /// <summary>Plays the unit's voice, and not the sound with this number.</summary>
    public void playGacha07() => SoundControll.GetInstance().CreateSound(userUnitData?.mUnitData?.mVoiceId);

    public void playGacha08() => UiSound.Play("28_Gacha08");

    public override void PlayAnimation()
    {
        if (unit3DModel == null) return;

        // Without this, a figure that is already in the winning pose wouldn't begin the pose again.
        unit3DModel.oldStateName = "";
        unit3DModel.PrivatePlay(FigureStates.Win);
        SoundControll.GetInstance().PlayerUnitSound(userUnitData?.mUnitData?.victorySound);
    }

    public override void GotoEnd()
    {
        EngineEventManager.Post(EngineEventType.GachaEffect_Finish);
        EngineEventManager.Post(EngineEventType.OnGaChaEnd);
        if (effectGO == null) return;

        // This last clip uncovers the results screen, if the film still covers it. A film without the clip jumps to the end of
        // its animations instead.
        var hasFinalPicture = effectGO.Get<Animator>()?.Play(FinalPicture) is true;
        if (!hasFinalPicture) base.GotoEnd();
    }

    public IEnumerable<Wait> ForceDestory()
    {
        OnDestroyed();
        yield return Wait.NextFrame;
    }

    // Ends the summon. Called after a tap that may do so.
    protected override void CheckSkip()
    {
        isSkip = false;
        isPlayAnimation = false;
        CancelAllDelayed();
        GotoEnd();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (isPlayAnimation && unitSlot != null && unitSlot.ActiveSelf)
        {
            isPlayAnimation = false;
            PlayAnimation();
        }

        var hasClimaxBegun = animator != null && animator.CurrentState == playName;
        if (!hasClimaxBegun) return;
        animator = null;
        InitProcess();
    }

    protected override void OnDestroyed()
    {
        StopCues();
        if (effectGO != null) effectGO.Destroy();
    }

    private static void StopCues() => Array.ForEach(Cues, cue => SoundControll.GetInstance().DeleteFromPlayinglist(cue));

    private static int ClimaxFor(int stars)
    {
        if (stars == GachaProbabilityPanel.MostStars && Chance.Range(0, 100) < PercentWithLastClimax) return LastClimax;
        return Math.Clamp(stars, 1, LastClimax);
    }

    private void BeginFilm()
    {
        SoundControll.GetInstance().DeleteFromPlayinglist(GachaUI.Music);
        UiSound.Play(BuildUp);
        if (effectGO == null) return;

        // The film lies among the views, so that a message box about the connection still appears above it.
        effectGO.SetParent(Owner);
        effectGO.Transform.LocalPosition = Vector3.Zero;
        effectGO.Transform.LocalScale = Vector3.One;
        film = effectGO.Get<SummonFilm>();
        film?.Presenter = this;
    }

    private void InitProcess()
    {
        Delay(SetSkip, IsGuided ? ClimaxSecondsBeforeGuidedSkip : ClimaxSecondsBeforeSkip);
        Delay(playGacha07, VoiceSeconds);
    }

    private void SetSkip() => isSkip = true;
}
