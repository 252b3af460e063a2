namespace Yorunami.Engine;

public sealed class ChoiceList : Component
{
    private const float ComeSeconds = 0.2f, SecondsApart = 0.06f, GoSeconds = 0.2f, LingerSeconds = 0.25f;
    private const float SizeAtStart = 0.9f, ChosenSize = 1.06f;

    [Wired] public AlphaGroup fader = null!;
    [Wired] public List<ChoiceLabel> labels = [];

    /// <summary>Whether an answer can be chosen. The list is still seen for a moment afterwards.</summary>
    public bool IsOpen { get; private set; }

    public int Chosen { get; private set; }

    /// <summary>Shows answers and waits until one was chosen, and the list has disappeared again.</summary>
    /// <param name="answered">Called as soon as an answer is chosen.</param>
    internal IEnumerable<Wait> Ask(string[] answers, Action answered)
    {
        Show(answers);
        SetOpen(true);
        yield return Wait.Until(() => !IsOpen);
        answered();
        var chosen = labels[Chosen];
        chosen.lit.SetActive(true);
        chosen.Transform.TweenScale(ChosenSize, GoSeconds).Eased(Ease.OutBack).Unscaled();
        foreach (var other in labels.Where(label => label != chosen)) other.fader.TweenAlpha(0, GoSeconds).Unscaled();
        yield return Wait.For(fader.TweenAlpha(0, GoSeconds).Delayed(GoSeconds + LingerSeconds).Unscaled());
        Hide();
    }

    /// <summary>
    /// Hides the list. If <see cref="Ask"/> still waits for an answer, its routine has to be stopped first. Otherwise it would go
    /// on as if an answer had been chosen.
    /// </summary>
    internal void Hide()
    {
        Tween.KillAllOf(fader);
        SetOpen(false);
        Owner.SetActive(false);
    }

    protected override void OnCreated()
    {
        foreach (var (index, label) in labels.Index()) label.Clicked.Add(() => Choose(index));
    }

    private void Show(string[] answers)
    {
        Owner.SetActive(true);
        fader.Alpha = 0;
        fader.TweenAlpha(1, ComeSeconds).Unscaled();
        foreach (var (index, label) in labels.Index())
        {
            label.Owner.SetActive(index < answers.Length);

            // This also resets the label's size and alpha, which the last answer has changed.
            label.Show(index, answers.ElementAtOrDefault(index) ?? "");
            label.Transform.TweenScale(SizeAtStart, ComeSeconds).From().Eased(Ease.OutBack).Delayed(index * SecondsApart)
                .Unscaled();
        }
    }

    private void Choose(int index)
    {
        if (!IsOpen) return;
        Chosen = index;
        SetOpen(false);
    }

    private void SetOpen(bool open)
    {
        IsOpen = open;
        foreach (var label in labels) label.Interactable = open;
    }
}
