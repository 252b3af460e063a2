namespace Yorunami.Client;

/// <summary>A notice from the game's operators. It moves over the screen once, from right to left.</summary>
public sealed class NoticeScroll : Component
{
    [Wired] public Text showText = null!;

    /// <summary>The area in which the notice is seen.</summary>
    [Wired] public Transform thisRT = null!;

    /// <summary>The object that moves. It holds the icon and the text.</summary>
    [Wired] public Transform count = null!;

    [Wired] public Transform Icon = null!;

    /// <summary>How far the notice moves in 50 frames, in world units.</summary>
    public float speed = 2;

    public Action? completeCallBack;

    private float end_X;

    public string text
    {
        get => showText.Value;
        set
        {
            showText.Value = value;
            showText.Transform.Width = showText.PreferredWidth;
            end_X = -showText.PreferredWidth - Icon.Width;
        }
    }

    public void startMove()
    {
        count.LocalPosition = count.LocalPosition with { X = thisRT.Width };
        Log.Warning($"thisRT.sizeDelta.x:{thisRT.Width};end_X{end_X};charNum{text.Length};{speed};{speed}");
    }

    protected override void OnFrame()
    {
        count.LocalPosition -= Vector3.UnitX * (speed * Clock.FixedStep * Canvas.UnitsPerWorldUnit);
        if (count.LocalPosition.X <= end_X) completeCallBack?.Invoke();
    }
}
