namespace Yorunami.Client;

/// <summary>
/// Shows a unit in an effect from the effect table, for example when the player gets the unit from the gacha. When the effect
/// ends, this component is destroyed.
/// </summary>
public abstract class UnitEffectBase : Component
{
    private const float EndlessLifetime = 999999;
    private static readonly Vector3 EffectPlace = new(0, 0, -10);

    /// <summary>
    /// The text with the unit's name. Subclasses set and use it, and the stars below. An evolved unit has the stars with "_evo".
    /// </summary>
    protected Text? nameTxt;
    protected SceneObject? star01, star02, star03, star04, star05, star01_evo, star02_evo, star03_evo, star04_evo, star05_evo;

    public Unit3DModel? unit3DModel { get; private set; }
    public MEffect? mEffectData { get; private set; }
    public SceneObject? effectGO { get; private set; }

    protected int effectId { get; set; }
    protected SceneObject? unitSlot { get; private set; }
    protected UserUnitData? unitData { get; private set; }
    protected MUnitStructureList? mUnitStructureList { get; private set; }

    /// <summary>Whether the next touch skips the effect.</summary>
    protected bool isSkip { get; set; }

    public void SetEffectId(int id) => effectId = id;

    public void SetUnitData(UserUnitData unit) => unitData = unit;

    public void SetUnitStructureList(MUnitStructureList structure) => mUnitStructureList = structure;

    public virtual void InitEffect() => LoadEffect();

    /// <summary>Starts the effect anew, for the next of several units.</summary>
    public void MultipleGachaNextInit() => LoadEffect();

    public void ShowUnit()
    {
        if (mUnitStructureList is not { } structure) return;
        if (unit3DModel != null) unit3DModel.Owner.Destroy();
        var place = new Vector3(structure.uiOffsetX, structure.uiOffsetY, 0);
        unit3DModel = unitSlot == null
            ? null
            : UserModelManager.InitUnitModel(unitSlot, structure, place, Vector3.One, isUiModel: false);
        unit3DModel?.Transform.LocalAngles = UserModelManager.SeenFromFront;
        SetUnitNameAndStar();
    }

    public virtual void PlayAnimation()
    {
        if (unit3DModel == null) return;

        // If the unit is already playing this animation, PrivatePlay begins it again only after oldStateName was cleared.
        unit3DModel.oldStateName = "";
        unit3DModel.PrivatePlay(FigureStates.Magic);
    }

    /// <summary>Destroys this component together with its effect, which is no child of it.</summary>
    public new virtual void Destroy()
    {
        base.Destroy();
        if (effectGO != null) effectGO.Destroy();
    }

    public virtual void GotoEnd()
    {
        foreach (var animator in effectGO?.GetAllInTree<AnimatorBase>() ?? [])
        {
            animator.Enabled = true;
            if (animator.CurrentClip is not { } clip) continue;
            animator.Sample(clip.Name, clip.Length);
            if (!clip.Loop) animator.Freeze();
        }
    }

    protected virtual void SetUnitNameAndStar() { }

    /// <summary>Called when the player wants to skip the effect.</summary>
    protected virtual void CheckSkip() { }

    protected override void OnStarted() => InitEffect();

    protected override void OnFrame()
    {
        if (!isSkip || Input.Touch is not { Phase: TouchPhase.Ended }) return;
        isSkip = false;
        CheckSkip();
    }

    private void LoadEffect()
    {
        var entry = MasterDataManage.GetMasterData<MEffectList>(effectId)?.mEffectList.FirstOrDefault();
        var effect = entry?.GetMEffect();
        if (effect is null)
        {
            MessageBoxManage.ShowOneBtnPopup("no find eff , effId error:" + effectId);
            return;
        }

        mEffectData = effect;
        if (effectGO != null) effectGO.Destroy();
        effectGO = ResoucesManage.LoadPrefab($"{effect.path}/{effect.effectName}", parent: null);
        effectGO?.Transform.LocalPosition = EffectPlace;
        unitSlot = effectGO?.Find("UnitSlot");

        // Without IpadCamera, a screen that is taller than usual would cut off the sides of the effect.
        foreach (var camera in effectGO?.GetAllInTree<Camera>() ?? []) camera.Owner.Add<IpadCamera>();

        // An earlier effect may have been about to end. That mustn't end this effect.
        CancelDelayed(Destroy);
        if (effect.lifeTime is > 0 and < EndlessLifetime) Delay(Destroy, effect.lifeTime);
    }
}
