namespace Yorunami.Client;

/// <summary>A request for the tooltip.</summary>
public sealed class TipsData
{
    /// <summary>The place that stands for "at the finger".</summary>
    public static readonly Vector3 AtFinger = Vector3.One;

    public TipsType type;
    public bool autoHide = true;

    /// <summary>Seconds between "hide_tips" and the removal.</summary>
    public float delayHideTime;

    /// <summary>
    /// By type: a text, an <see cref="MSkillData"/>, a <see cref="PropData"/>, a union skill or a <see cref="DiscData"/>.
    /// </summary>
    public object? data;

    /// <summary>From the centre of the screen.</summary>
    public Vector3 pos = AtFinger;

    public float offsetX, offsetY;

    /// <summary>The close button's label, if not the usual one.</summary>
    public string lableStr = "";

    /// <summary>Runs when the player closes the tooltip by its button or by the screen behind it.</summary>
    public Action? CallBackEvent;

    public bool isShowBtn = true;

    /// <summary>A touch on the screen behind the tooltip closes it.</summary>
    public bool isHitHide = true;

    /// <summary>The screen behind the tooltip is covered, so that it takes no touches.</summary>
    public bool isHideHitPanel;

    /// <summary>A skill's remaining cooldown, shown when above 0.</summary>
    public float skillCD = -1;

    public TipsData() => TipsManage.GetInstance().InitEventListener();

    public void Show() => EngineEventManager.Post(EngineEventType.SHOW_TIPS, this);
}
