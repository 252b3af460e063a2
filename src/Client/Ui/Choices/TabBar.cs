namespace Yorunami.Client;

/// <summary>A row of tabs, of which one is selected. Each child with a toggle is a tab.</summary>
public sealed class TabBar : Component
{
    /// <summary>The pages that the tabs open, if there are any. Only the page of the selected tab is active.</summary>
    public List<SceneObject> pages = [];

    private List<Toggle> tabs = [];

    /// <summary>Sent when the player selects a tab, with its index.</summary>
    public Signal<int> Chosen { get; } = new();

    public int Current { get; private set; }

    public Toggle this[int index] => tabs[index];

    /// <summary>Selects a tab without sending <see cref="Chosen"/>.</summary>
    public void Select(int index)
    {
        Current = index;
        tabs[index].SetSilently(true);
        foreach (var other in tabs.Where(tab => tab != tabs[index])) other.SetSilently(false);
        foreach (var (place, page) in pages.Index()) page.SetActive(place == index);
    }

    public void SetBadge(int index, int count) =>
        tabs[index].Owner.GetInTree<NumberTips>(includeInactive: true)!.SetMsgNum(count);

    protected override void OnCreated()
    {
        var group = Owner.GetOrAdd<ToggleGroup>();
        tabs = [.. Owner.Children.Select(child => child.Get<Toggle>()).OfType<Toggle>()];
        foreach (var (index, tab) in tabs.Index())
        {
            tab.Group = group;
            tab.Changed.Add(isOn => OnSwitched(index, isOn));
        }

        if (tabs.Count > 0) Select(Math.Max(tabs.FindIndex(tab => tab.IsOn), 0));
    }

    private void OnSwitched(int index, bool isOn)
    {
        if (!isOn) return;
        Select(index);
        UiSound.Select();
        Chosen.Invoke(index);
    }
}
