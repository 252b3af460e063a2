namespace Yorunami.Client;

public sealed class TipsData
{
    /// <summary>The value of <see cref="pos"/> for a tooltip at the pointer. It isn't a real place, but only a sign.</summary>
    public static readonly Vector3 AtFinger = Vector3.One;

    public TipsType type;

    /// <summary>Has no effect. No tooltip disappears by itself.</summary>
    public bool autoHide = true;

    /// <summary>How many seconds the tooltip still stays after the event "hide_tips", which closes it.</summary>
    public float delayHideTime;

    /// <summary>
    /// The content. Depending on <see cref="type"/>, it is a text, an <see cref="MSkillData"/>, a <see cref="PropData"/>, a
    /// <see cref="UnionSkillData"/> or a <see cref="DiscData"/>.
    /// </summary>
    public object? data;

    /// <summary>The tooltip's place, seen from the centre of the screen.</summary>
    public Vector3 pos = AtFinger;
    public float offsetX, offsetY;

    /// <summary>The label of the close button, or empty for the usual one.</summary>
    public string lableStr = "";

    /// <summary>Called when the player closes the tooltip.</summary>
    public Action? CallBackEvent;
    public bool isShowBtn = true;

    /// <summary>
    /// Whether a touch beside the tooltip closes it. Only the panel that <see cref="isHideHitPanel"/> shows notices such a touch.
    /// </summary>
    public bool isHitHide = true;

    /// <summary>Despite the name, true shows the panel behind the tooltip, which keeps touches from the screen.</summary>
    public bool isHideHitPanel;

    /// <summary>How many seconds a skill's whole cooldown takes. Shown only if it is more than 0.</summary>
    public float skillCD = -1;

    // The manager has to listen before the tooltip is asked for.
    public TipsData() => TipsManage.GetInstance().InitEventListener();

    public void Show() => EngineEventManager.Post(EngineEventType.SHOW_TIPS, this);
}
