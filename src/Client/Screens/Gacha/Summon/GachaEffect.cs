namespace Yorunami.Client;

/// <summary>
/// The summon of each drawn unit. It never ends by itself: after a while a tap ends it, which may be one on a button of the
/// screen beneath.
/// </summary>
public sealed class GachaEffect : UnitEffectBase
{
    public const int FirstRareRank = 4;

    private const int RarestRank = 5, OtherClimaxOfRarest = 6;
    private const float SkipSeconds = 3.4f, TutorialSkipSeconds = 13.8f, VoiceSeconds = 7.8f;
    private const string BuildUp = "28_Gacha01", FinalPicture = "ef_gacha_result1";

    private static readonly string[] Cues =
    [
        BuildUp, "28_Gacha02", "28_Gacha03-2", "28_Gacha03-1", "28_Gacha04", "28_Gacha05", "28_Gacha06", "28_Gacha07",
        "28_Gacha08",
    ];

    private UserUnitData? userUnitData;
    private Animator? animator;
    private SummonFilm? film;
    private Action? heldResult;
    private bool isLoaded, isPlayAnimation = true, _isSpacal;

    /// <summary>The state of the climax that the present unit gets.</summary>
    public string playName { get; private set; } = "special";

    /// <summary>The unit's place in its series, from 1.</summary>
    public (int Number, int Of) Place { get; set; }

    /// <summary>The white light has come, and the film lets the screen beneath show.</summary>
    public Action? Revealed { get; set; }

    /// <summary>The unit has been there for a while, and the next tap may lead on.</summary>
    public Action? Seen { get; set; }

    /// <summary>A guide waits for the end of the summon before it shows the way on.</summary>
    public static bool IsGuided => TutorialViewController.Inst.curLogic is not null;

    public bool IsBuildingUp => film != null && film.CoversScreen;
    public bool CanSkip => isSkip;

    public override void InitEffect()
    {
        base.InitEffect();
        isLoaded = true;
        BeginFilm();
        heldResult?.Invoke();
    }

    public void LoadForNextUnit()
    {
        if (mEffectData is null) return;
        StopCues();
        MultipleGachaNextInit();
        BeginFilm();
    }

    public void SetGachaResult(UserUnitData unit, int starCount)
    {
        heldResult = isLoaded ? null : () => SetGachaResult(unit, starCount);
        if (!isLoaded) return;
        if (effectGO == null)
        {
            GotoEnd();
            return;
        }

        (userUnitData, _isSpacal) = (unit, starCount >= FirstRareRank);
        SetUnitStructureList(unit.structureData!);
        ShowUnit();
        var run = starCount == RarestRank && Chance.Range(0, 100) < 50
            ? OtherClimaxOfRarest
            : Math.Clamp(starCount, 1, OtherClimaxOfRarest);
        (playName, animator) = ($"special{run}", effectGO.Get<Animator>());
        animator?.SetInteger("Run", run);
        film?.Cast(unit3DModel?.Figure, Place);
        effectGO.BringToFront();
    }

    public void FinishEffectCallBack() => isSkip = false;

    /// <summary>Does what a tap does.</summary>
    public void SkipIfAllowed()
    {
        if (isSkip) CheckSkip();
    }

    public void playGacha02() => UiSound.Play("28_Gacha02");

    public void playGacha03() => UiSound.Play(_isSpacal ? "28_Gacha03-2" : "28_Gacha03-1");

    public void BreakOffMusic() => SoundControll.GetInstance().DeleteFromPlayinglist(BuildUp, 0.1f);

    public void playGacha04()
    {
        BreakOffMusic();
        UiSound.Play("28_Gacha04");
    }

    public void playGacha05() => UiSound.Play("28_Gacha05");

    public void playGacha06() => UiSound.Play("28_Gacha06");

    public void playGacha07() => SoundControll.GetInstance().CreateSound(userUnitData?.mUnitData?.mVoiceId);

    public void playGacha08() => UiSound.Play("28_Gacha08");

    public override void PlayAnimation()
    {
        if (unit3DModel == null) return;
        unit3DModel.oldStateName = "";
        unit3DModel.PrivatePlay(FigureStates.Win);
        SoundControll.GetInstance().PlayerUnitSound(userUnitData?.mUnitData?.victorySound);
    }

    public override void GotoEnd()
    {
        EngineEventManager.Post(EngineEventType.GachaEffect_Finish);
        EngineEventManager.Post(EngineEventType.OnGaChaEnd);
        if (effectGO != null && effectGO.Get<Animator>()?.Play(FinalPicture) is not true) base.GotoEnd();
    }

    public IEnumerable<Wait> ForceDestory()
    {
        OnDestroyed();
        yield return Wait.NextFrame;
    }

    protected override void CheckSkip()
    {
        (isSkip, isPlayAnimation) = (false, false);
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
        if (animator == null || animator.CurrentState != playName) return;
        animator = null;
        InitProcess();
    }

    protected override void OnDestroyed()
    {
        StopCues();
        if (effectGO != null) effectGO.Destroy();
    }

    private static void StopCues() => Array.ForEach(Cues, cue => SoundControll.GetInstance().DeleteFromPlayinglist(cue));

    // Among the views, so that a box about the connection still comes on top of it.
    private void BeginFilm()
    {
        SoundControll.GetInstance().DeleteFromPlayinglist(GachaUI.Music);
        UiSound.Play(BuildUp);
        if (effectGO == null) return;
        effectGO.SetParent(Owner);
        (effectGO.Transform.LocalPosition, effectGO.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        film = effectGO.Get<SummonFilm>();
        film?.Presenter = this;
    }

    private void InitProcess()
    {
        Delay(SetSkip, IsGuided ? TutorialSkipSeconds : SkipSeconds);
        Delay(playGacha07, VoiceSeconds);
    }

    private void SetSkip() => isSkip = true;
}
