namespace Yorunami.Client;

/// <summary>A button that names the order of a list, and turns to the next order at each tap.</summary>
public sealed class SortButton : Component
{
    [Wired] public GameButton button = null!;
    public List<string> orders = [];

    public Signal<int> Sorted { get; } = new();

    public int Current { get; private set; }

    /// <param name="key">What it sorts by, as a language key.</param>
    public static string NameOf(string key) => LanguageManager.Get(key) + "順";

    /// <summary>Shows that order, and tells nobody.</summary>
    public void Select(int order)
    {
        Current = order;
        if (order < orders.Count) button.Text = orders[order];
    }

    protected override void OnCreated()
    {
        Select(0);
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
