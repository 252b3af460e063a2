namespace Yorunami.Client;

/// <summary>A number between two buttons that lower and raise it: an amount, or a page of so many.</summary>
public sealed class Stepper : Component
{
    [Wired] public Button lessBtn = null!, moreBtn = null!;

    /// <summary>Its format gets the value and the highest value.</summary>
    [Wired] public Counter number = null!;

    private int lowest = 1, highest = 1;

    /// <summary>The player has changed the value.</summary>
    public Signal<int> Stepped { get; } = new();

    public int Value { get; private set; } = 1;

    /// <summary>Sets the value and its range, and tells nobody.</summary>
    public void Show(int value, int max, int min = 1)
    {
        (lowest, highest) = (min, Math.Max(min, max));
        Value = Math.Clamp(value, lowest, highest);
        number.Show(Value, highest);
        (lessBtn.Interactable, moreBtn.Interactable) = (Value > lowest, Value < highest);
    }

    protected override void OnCreated()
    {
        lessBtn.Clicked.Add(() => Step(-1));
        moreBtn.Clicked.Add(() => Step(1));
        Show(Value, highest, lowest);
    }

    private void Step(int by)
    {
        Show(Value + by, highest, lowest);
        UiSound.Select();
        Stepped.Invoke(Value);
    }
}
