namespace Yorunami.Client;

/// <summary>
/// A text that scrolls sideways without end if it is too long for its box. It consists of three copies that follow each other.
/// </summary>
public class AutoScrollText : Component
{
    private const float CopyY = -17;

    [Wired] public Text leftText = null!, centerText = null!, rightText = null!;

    /// <summary>The box in which the text is seen.</summary>
    [Wired] public Transform thisRT = null!;

    /// <summary>The object that moves. The three copies of the text are its children.</summary>
    [Wired] public Transform count = null!;

    /// <summary>Whether the text scrolls to the left, and not to the right.</summary>
    public bool lOrR = true;
    public float Gap;
    public Color textColor = Color.White;

    /// <summary>How fast the text scrolls, in characters a second.</summary>
    public float speed = 2;

    private Tween? myTween;

    public string text
    {
        get => centerText.Value;
        set => Show(value);
    }

    private Text[] Copies => [leftText, centerText, rightText];
    private float dir => lOrR ? -1 : 1;

    // The distance from the beginning of a copy to the beginning of the next copy.
    private float changeWidth => centerText.Transform.Width + Gap;

    // The edge of the box towards which the text scrolls. The middle copy lies against this edge at first.
    private float FrontEdgeX => dir * thisRT.Width / 2;

    /// <summary>Lets the text scroll, even if it fits its box.</summary>
    public void Play()
    {
        if (myTween is null) RePlay();
        else myTween.IsPaused = false;
    }

    public void Pause() => myTween?.IsPaused = true;

    public void Stop() => CloseMove();

    public void CloseMove()
    {
        myTween?.Kill();
        myTween = null;
    }

    public void RePlay()
    {
        CloseMove();
        PlaceCopies();
        myTween = count.TweenLocalX(FrontEdgeX + changeWidth * dir, text.Length / speed).Eased(Ease.Linear).Looped();
    }

    // When this object is cloned, the text is laid out before its font size is set. By now the size is set, so the text is laid
    // out again.
    protected override void OnCreated() => Show(text);

    private void Show(string value)
    {
        foreach (var copy in Copies) copy.Value = value;
        if (text == "") return;

        foreach (var copy in Copies)
        {
            copy.Transform.Width = Math.Max(copy.PreferredWidth, thisRT.Width);
            copy.Color = textColor;
        }

        var isTooLong = centerText.PreferredWidth > thisRT.Width;
        leftText.Owner.SetActive(isTooLong);
        rightText.Owner.SetActive(isTooLong);
        PlaceCopies();
        if (isTooLong) RePlay();
        else Stop();
    }

    private void PlaceCopies()
    {
        count.Pivot = new Vector2(lOrR ? 0 : 1, 0.5f);
        count.LocalPosition = new Vector3(FrontEdgeX, 0, 0);
        foreach (var (index, copy) in Copies.Index())
        {
            copy.Transform.Pivot = count.Pivot;
            copy.Transform.LocalPosition = new Vector3((index - 1) * changeWidth, CopyY, 0);
        }
    }
}
