namespace Yorunami.Client;

/// <summary>The bar of the loading screen. It never jumps, but moves to one value after the other.</summary>
public class ProgressBar : Component
{
    private const float SmallStep = 0.2f;

    [Wired] public Transform rectTransform = null!;

    /// <summary>The length of the bar at 100 %.</summary>
    public int maxSize;

    public bool vertical;

    /// <summary>How many seconds the bar would need from 0 to 100 %. In spite of the name, more is slower.</summary>
    public float velocity = 1;

    [Wired] public Text loadProgressText = null!;
    [Wired] public Text downLoadProgressText = null!;
    public Action? OnCompleteCallBack;

    private readonly Queue<float> progressList = new();

    // The value to which the bar moves now, or at which it stands. From 0 to 1.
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
        m_progress = 0;
        isUnderWay = false;
        progressList.Clear();
        Length = 0;
        loadProgressText.Value = "";
        downLoadProgressText.Value = "";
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

    /// <summary>
    /// Calls <see cref="OnCompleteCallBack"/> if the bar is at 100 % or on the way there. Returns whether it did.
    /// </summary>
    public bool IsComplete()
    {
        if (m_progress < 1 || OnCompleteCallBack is null) return false;
        OnCompleteCallBack();
        return true;
    }

    /// <summary>Makes the bar invisible. It still goes through its values, but each move takes no time.</summary>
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

        // Even the shortest move takes a frame or two. If each file of a download had its own move, the bar would fall far
        // behind. So small steps are taken together.
        while (IsSmallStep(target))
        {
            if (!progressList.TryPeek(out var next) || next < target) break;

            target = progressList.Dequeue();
        }

        isUnderWay = true;
        var isHidden = Transform.LocalScale == Vector3.Zero;
        var seconds = isHidden ? 0 : velocity * Math.Abs(m_progress - target);
        m_progress = target;
        move = Tween.To(this, () => Length, length => Length = length, target * maxSize, seconds)
            .Eased(Ease.Linear).Unscaled().OnUpdate(ShowPercentage).OnComplete(Arrive);
    }

    private bool IsSmallStep(float target) => target < 1 && target - m_progress is >= 0 and < SmallStep;

    private void ShowPercentage() => loadProgressText.Value = LanguageManager.Get("jiazaizhong", ShownPercent);

    private void Arrive()
    {
        isUnderWay = false;
        var isComplete = IsComplete();
        if (!isComplete) MoveToNext();
    }
}
