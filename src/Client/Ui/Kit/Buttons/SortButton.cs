namespace Yorunami.Client;

/// <summary>A button that shows by what a list is sorted. Each tap chooses the next order.</summary>
public sealed class SortButton : Component
{
    [Wired] public GameButton button = null!;
    public List<string> orders = [];

    /// <summary>Sent when the player chooses another order, with its index.</summary>
    public Signal<int> Sorted { get; } = new();

    public int Current { get; private set; }

    public static string NameOf(string key) => LanguageManager.Get(key) + "順";

    /// <summary>Chooses an order without sending <see cref="Sorted"/>.</summary>
    public void Select(int order)
    {
        Current = order;
        if (order < orders.Count) button.Text = orders[order];
    }

    protected override void OnCreated()
    {
        Select(0);

        // Each tap changes the label. Otherwise the next tap would count only after the player has had time to read it.
        button.TakesEveryPress = true;
        button.Clicked.Add(Turn);
    }

    private void Turn()
    {
        Select((Current + 1) % Math.Max(orders.Count, 1));
        UiSound.Select();
        Sorted.Invoke(Current);
    }
}
