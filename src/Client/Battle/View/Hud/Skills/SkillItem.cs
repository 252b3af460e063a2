namespace Yorunami.Client;

/// <summary>A skill's icon. Held down, it shows the skill's tooltip.</summary>
public class SkillItem : HoldButton
{
    private const float FlashSeconds = 0.35f, PulseScale = 1.2f, PulseSeconds = 0.1f;

    [Wired] public GameImage icon = null!;
    [Wired] public Image PassiveSkillMask = null!, selectBlue = null!, flash = null!;

    public Signal Held { get; } = new();

    public Signal LetGo { get; } = new();

    public MSkillData? data { get; private set; }

    /// <summary>The seconds until the skill has cooled down.</summary>
    protected float CoolDownLeft { get; private set; }

    protected float CoolDown { get; private set; }

    public bool IsNullData() => data is null;

    public void SetData(MSkillData? skill)
    {
        ClearAll();
        data = skill;
        PassiveSkillMask.Enabled = skill is MPassiveSkill;
        icon.Enabled = skill is not null;
        if (skill is not null) UIIconFactory.GetSkillIcon(skill, icon);
    }

    public void ClearAll()
    {
        data = null;
        icon.Enabled = false;
        selectBlue.Enabled = false;
        SetSkillCD(now: 0, max: 0);
    }

    public virtual void SetSkillCD(float now, float max)
    {
        // This is 1, unless it was changed in the developers' panel.
        var developersFactor = GlobalManager.GetInstance().battleSpeedScale;
        CoolDownLeft = now / developersFactor;
        CoolDown = max / developersFactor;
    }

    /// <summary>Lets the icon flash, because the skill is new or has cooled down.</summary>
    public void showNewSkillEffect() => Tween.Number(this, 0.8f, 0, FlashSeconds, alpha => flash.Alpha = alpha).Unscaled();

    /// <summary>
    /// Lets the icon pulse, and a band of light run over it, because the skill has become stronger or has cooled down.
    /// </summary>
    public void showSkillStrengthenEffect()
    {
        icon.Transform.LocalScale = Vector3.One;
        icon.Transform.TweenScale(PulseScale, PulseSeconds).Looped(2, backAndForth: true).Unscaled();
        icon.Owner.GetOrAdd<LightShakeEffect>()
            .Init(runSpeed: 0.03f, AnimType.X, angle: -0.5f, width: 0.3f, forback: false, waitSpeed: 0, times: 1);
    }

    protected override void OnHold()
    {
        if (data is null) return;
        ShowTips(TipsType.Skill, data, CoolDown);
        Held.Invoke();
    }

    protected override void HideTips()
    {
        base.HideTips();
        LetGo.Invoke();
    }
}
