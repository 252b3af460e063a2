namespace Yorunami.Client;

/// <summary>Lights a button of the debug panel while what it switches is on, whoever has switched it.</summary>
public sealed class DebugLamp : Component
{
    [Wired] public Image face = null!;

    /// <summary>Says ON or OFF. One of a row of choices has none.</summary>
    public Text? state;
    public Subject shows;

    /// <summary>Which operation mode or environment the button stands for.</summary>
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
        Subject.FreeUnionSkills => !SkillManager.IsNUll && SkillManager.GetInstance().isDebug,
        Subject.OperationMode => (int?)BattleManage.GetInstance()?.battleOperationMode == choice,
        Subject.Sound => SoundControll.GetInstance().IsSoundOn,
        Subject.Console => GameInitialization.GetInstance()?.Get<AppDebug>() != null,
        _ => (int)ServiceConfigUtil.env == choice,
    };

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        face.Color = !IsOn ? GuiSkin.Face : state != null ? SwitchedOn : Chosen;
        state?.Value = IsOn ? "ON" : "OFF";
    }
}
