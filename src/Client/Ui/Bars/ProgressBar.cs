namespace Yorunami.Client;

/// <summary>The loading bar. It never jumps: values queue up, and it grows to one after the other.</summary>
public class ProgressBar : Component
{
    private const float SmallStep = 0.2f;

    [Wired] public Transform rectTransform = null!;

    /// <summary>The bar's length at 100 %.</summary>
    public int maxSize;

    public bool vertical;

    /// <summary>Seconds for a move over the whole bar.</summary>
    public float velocity = 1;

    [Wired] public Text loadProgressText = null!;
    [Wired] public Text downLoadProgressText = null!;
    public Action? OnCompleteCallBack;

    private readonly Queue<float> progressList = new();
    private float m_progress = 1;
    private Tween? move;
    private bool isUnderWay;

    public int ShownPercent => (int)Length * 100 / Math.Max(maxSize, 1);

    private float Length
    {
        get => rectTransform.SizeDelta[vertical ? 1 : 0];
        set => rectTransform.SizeDelta = rectTransform.SizeDelta.WithElement(vertical ? 1 : 0, value);
    }

    public void Reset()
    {
        move?.Kill();
        OnCompleteCallBack = null;
        (m_progress, isUnderWay) = (0, false);
        progressList.Clear();
        Length = 0;
        loadProgressText.Value = downLoadProgressText.Value = "";
    }

    public void SetValue(float value)
    {
        progressList.Enqueue(Math.Min(value, 1));
        if (!isUnderWay) MoveToNext();
    }

    public void SetText(string? text)
    {
        if (!string.IsNullOrEmpty(text)) downLoadProgressText.Value = text;
    }

    /// <summary>Runs the completion callback, if the bar is bound for its end and has one.</summary>
    public bool IsComplete()
    {
        if (m_progress < 1 || OnCompleteCallBack is null) return false;
        OnCompleteCallBack();
        return true;
    }

    /// <summary>The bar still goes through its values, but takes no time for a move that nobody sees.</summary>
    public void Hide() => Transform.LocalScale = Vector3.Zero;

    public void Show(bool isDownload)
    {
        Transform.LocalScale = Vector3.One;
        downLoadProgressText.Owner.SetActive(isDownload);
        loadProgressText.Owner.SetActive(!isDownload);
    }

    private void MoveToNext()
    {
        if (!progressList.TryDequeue(out var target)) return;
        // A move takes a frame or two however short it is: with one for each file of a download the bar would fall far behind.
        while (target < 1 && target - m_progress is >= 0 and < SmallStep && progressList.TryPeek(out var next) && next >= target)
            target = progressList.Dequeue();
        isUnderWay = true;
        var seconds = Transform.LocalScale == Vector3.Zero ? 0 : velocity * Math.Abs(m_progress - target);
        m_progress = target;
        move = Tween.To(this, () => Length, length => Length = length, target * maxSize, seconds)
            .Eased(Ease.Linear).Unscaled().OnStep(ShowPercentage).OnComplete(Arrive);
    }

    private void ShowPercentage() => loadProgressText.Value = LanguageManager.Get("jiazaizhong", ShownPercent);

    private void Arrive()
    {
        isUnderWay = false;
        if (!IsComplete()) MoveToNext();
    }
}
