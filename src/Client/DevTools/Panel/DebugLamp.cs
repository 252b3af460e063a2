namespace Yorunami.Client;

/// <summary>
/// Colours a button of the debug panel while the button's option is on, even if the option was switched elsewhere.
/// </summary>
public sealed class DebugLamp : Component
{
    [Wired] public Image face = null!;

    /// <summary>The text that says ON or OFF, or null for a button that is one of several choices.</summary>
    public Text? state;

    public Subject shows;

    /// <summary>The operation mode or the environment that the button chooses.</summary>
    public int choice;

    private static readonly Color SwitchedOn = Color.FromRgb(0x24504E), Chosen = Color.FromRgb(0x24807A);

    public enum Subject
    {
        Pause, FriendPause, EnemyPause, IgnoredBuffRate, CameraEffects, FreeUnionSkills, OperationMode,
        Sound, Console, Environment,
    }

    private bool IsOn => shows switch
    {
        Subject.Pause => BattleManage.GetInstance()?.gamePause == true,
        Subject.FriendPause => DebugPanel.Queue?.heroPause == true,
        Subject.EnemyPause => DebugPanel.Queue?.monsterPause == true,
        Subject.IgnoredBuffRate => GlobalManager.GetInstance().isIgnoreBuffRate,
        Subject.CameraEffects => GlobalManager.GetInstance().isCameraEffectOpenDebug,

        // Without a SkillManager, GetInstance would make one.
        Subject.FreeUnionSkills => !SkillManager.IsNUll && SkillManager.GetInstance().isDebug,
        Subject.OperationMode => (int?)BattleManage.GetInstance()?.battleOperationMode == choice,
        Subject.Sound => SoundControll.GetInstance().IsSoundOn,
        Subject.Console => GameInitialization.GetInstance()?.Get<AppDebug>() != null,
        Subject.Environment => (int)ServiceConfigUtil.env == choice,
        _ => false,
    };

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var lit = state != null ? SwitchedOn : Chosen;
        face.Color = IsOn ? lit : GuiSkin.Face;
        state?.Value = IsOn ? "ON" : "OFF";
    }
}
