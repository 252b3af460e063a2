namespace Yorunami.Client;

/// <summary>
/// Shows a list of any length with a few rows, which are used again and again.
/// <para>
/// An entry that is seen gets a row at once. While the list isn't scrolled, the entries up to one screen before and after get
/// rows too, one in each frame. These rows may be taken from entries that are farther away.
/// </para>
/// <para>The layout of their place decides how the rows are arranged: one below the other, side by side or in a grid.</para>
/// </summary>
public sealed class RowList<TData, TRow> where TRow : Component
{
    private readonly SceneObject place;
    private readonly Func<TData, Func<SceneObject, TRow>> makerOf;
    private readonly Func<TData, object> keyOf;
    private readonly Action<TRow, TData> fill;
    private readonly ListWindow window;
    private readonly List<ListRow<TRow>> shown = [];
    private readonly SpareRows<TRow> spare;

    private int firstWithRow;
    private int version;
    private Routine? lookingAhead;

    /// <summary>A list whose rows are all of one kind.</summary>
    /// <param name="place">The object that holds the rows. It has a layout group and lies in a scroll area.</param>
    /// <param name="keyOf">Returns the key of an entry. A newer version of the same entry must have the same key.</param>
    /// <param name="fill">Shows an entry on a row. The row may have shown another entry before.</param>
    public RowList(SceneObject place, Func<SceneObject, TRow> make, Func<TData, object> keyOf, Action<TRow, TData> fill)
        : this(place, _ => make, keyOf, fill) { }

    /// <summary>A list with several kinds of rows. All must have the same size.</summary>
    /// <param name="makerOf">Returns the function that makes a row for an entry. There is one for each kind of row.</param>
    /// <inheritdoc cref="RowList{TData, TRow}(SceneObject, Func{SceneObject, TRow}, Func{TData, object}, Action{TRow, TData})"/>
    public RowList(
        SceneObject place, Func<TData, Func<SceneObject, TRow>> makerOf, Func<TData, object> keyOf, Action<TRow, TData> fill)
    {
        this.place = place;
        this.makerOf = makerOf;
        this.keyOf = keyOf;
        this.fill = fill;
        window = new ListWindow(place);
        spare = new SpareRows<TRow>(place);
        window.Scroll.Changed.Add(_ => FillSight());
    }

    /// <summary>Shows on a row whether its entry is the chosen one. Null for a list in which no entry can be chosen.</summary>
    public Action<TRow, bool>? Mark { get; init; }

    /// <summary>The key of the chosen entry, or null. The entry stays chosen when the list is sorted anew.</summary>
    public object? Chosen
    {
        get;
        set
        {
            field = value;
            foreach (var row in AllRows) MarkChosen(row);
        }
    }

    public TRow? ChosenRow => Chosen is null ? null : RowOf(Chosen);

    public IReadOnlyList<TData> Entries { get; private set; } = [];

    /// <summary>The rows that show an entry, in the order of the list.</summary>
    public IEnumerable<TRow> Shown => shown.Select(row => row.View);

    public IEnumerable<TRow> AllWithSpares => AllRows.Select(row => row.View);

    private IEnumerable<ListRow<TRow>> AllRows => shown.Concat(spare.All);

    private int End => firstWithRow + shown.Count;

    // The index of the first entry whose row still shows an earlier version of the list, or End if there is none.
    private int FirstOutdated
    {
        get
        {
            var index = firstWithRow;
            while (index < End && shown[index - firstWithRow].Version == version) index++;
            return index;
        }
    }

    /// <param name="from">The key of the entry to scroll to. Without it, the list stays scrolled as it is.</param>
    public void Show(IEnumerable<TData> entries, object? from = null)
    {
        Entries = [.. entries];
        version++;
        if (!IsLinedUp) PutAllAside();

        var hasScrolled = false;
        if (from is not null) hasScrolled = TryGoTo(from);
        if (!hasScrolled) FillSight();
    }

    /// <summary>Fills all rows anew. To be called when the entries themselves have changed.</summary>
    public void Refresh() => Show(Entries);

    public void Clear()
    {
        foreach (var row in AllRows) row.Owner.DestroyNow();
        shown.Clear();
        spare.Clear();
        Show([]);
    }

    /// <summary>The row of the entry with this key, or null if the entry has no row now.</summary>
    public TRow? RowOf(object key)
    {
        foreach (var row in shown)
        {
            if (key.Equals(row.Key)) return row.View;
        }

        return null;
    }

    /// <summary>Whether the entry with this key is seen, at least in part.</summary>
    public bool IsInSight(object key)
    {
        var (first, end) = InSight();
        return Entries.Take(first..end).Any(entry => key.Equals(keyOf(entry)));
    }

    /// <summary>Scrolls so that the entry with this key is the first that is seen, as far as the list's ends allow.</summary>
    /// <param name="pixelsBefore">How many pixels of the entries before this one stay in sight.</param>
    /// <returns>The row of the entry, or null if the list has no such entry.</returns>
    public TRow? Reveal(object key, float pixelsBefore = 0)
    {
        var isListed = TryGoTo(key, pixelsBefore);
        return isListed ? RowOf(key) : null;
    }

    /// <summary>Scrolls so that the entry with this key is in the middle, as far as the list's ends allow.</summary>
    /// <inheritdoc cref="Reveal"/>
    public TRow? Centre(object key) => Entries.Count == 0 ? null : Reveal(key, window.PixelsLeftBesideLineOf(SampleRow()) / 2);

    // Whether each row belongs to the entry at its place, even if it shows an earlier version of that entry.
    private bool IsLinedUp =>
        End <= Entries.Count && shown.Index().All(each => Shows(each.Item, Entries[firstWithRow + each.Index]));

    private bool Shows(ListRow<TRow> row, TData entry) => keyOf(entry).Equals(row.Key) && makerOf(entry) == row.Maker;

    // A row, to measure the size that all rows have. If there is none yet, this makes one. The list must have an entry.
    private SceneObject SampleRow()
    {
        if (shown.Count == 0 && !spare.All.Any()) spare.Put(spare.Take(makerOf(Entries[0])));
        return AllRows.First().Owner;
    }

    private bool TryGoTo(object key, float pixelsBefore = 0)
    {
        var index = Entries.ToList().FindIndex(entry => key.Equals(keyOf(entry)));
        if (index < 0) return false;
        window.MoveTo(index, SampleRow(), pixelsBefore);

        // This also gives the list its new length. Without the length, KeepWithinEnds wouldn't know where the list ends.
        FillSight();
        window.KeepWithinEnds();

        // The list may have been scrolled back, to entries that have no row yet.
        FillSight();
        return true;
    }

    private void FillSight()
    {
        if (place == null) return;

        var sight = InSight();
        var areRowsFarAway = End < sight.First || firstWithRow > sight.End;
        if (areRowsFarAway) PutAllAside();
        if (shown.Count == 0) firstWithRow = sight.First;
        while (firstWithRow > sight.First) AddBefore(sight);
        while (End < sight.End) AddAfter(sight);
        for (var index = sight.First; index < sight.End; index++)
        {
            if (shown[index - firstWithRow].Version != version) Fill(index);
        }

        UpdateLayout();
        var isLookingAhead = lookingAhead is { IsDone: false };
        if (HasWorkAhead(sight) && !isLookingAhead) lookingAhead = window.Scroll.StartRoutine(LookAhead());
    }

    private void PutAllAside()
    {
        // If the list has got new entries, it usually stays scrolled as it is. So the entries with these places are shown next.
        var keysShownNext = Entries.Skip(firstWithRow).Take(shown.Count).Select(keyOf).ToHashSet();

        // Their rows are put last. Other entries take the first spare row, so these rows are probably still there for their own
        // entries.
        foreach (var row in shown.OrderBy(row => keysShownNext.Contains(row.Key!))) spare.Put(row);
        shown.Clear();
    }

    private bool HasWorkAhead((int First, int End) sight) => LacksAfter(sight) || LacksBefore(sight) || FirstOutdated < End;

    private IEnumerable<Wait> LookAhead()
    {
        while (place != null && HasWorkAhead(InSight()))
        {
            var lastPosition = window.Scroll.Content!.AnchoredPosition;
            yield return Wait.NextFrame;
            if (place == null || window.Scroll.Content!.AnchoredPosition != lastPosition) continue;

            var sight = InSight();
            var outdated = FirstOutdated;
            if (outdated < End) Fill(outdated);
            else if (LacksAfter(sight)) AddAfter(sight);
            else if (LacksBefore(sight)) AddBefore(sight);
            UpdateLayout();
        }
    }

    // If ten entries are seen, the ten before them and the ten after them keep their rows.
    private static int FirstKept((int First, int End) sight) => sight.First - (sight.End - sight.First);

    private static int EndKept((int First, int End) sight) => sight.End + (sight.End - sight.First);

    private bool LacksAfter((int First, int End) sight) => End < Math.Min(EndKept(sight), Entries.Count);

    private bool LacksBefore((int First, int End) sight) => firstWithRow > Math.Max(FirstKept(sight), 0);

    private void AddAfter((int First, int End) sight)
    {
        // If there is no spare row, the entry at the other end gives up its row, since it is the farthest away.
        if (firstWithRow < FirstKept(sight) && !HasSpareFor(End))
        {
            PutAside(shown[0]);
            firstWithRow++;
        }

        AddRow(End, shown.Count);
    }

    private void AddBefore((int First, int End) sight)
    {
        if (End > EndKept(sight) && !HasSpareFor(firstWithRow - 1)) PutAside(shown[^1]);
        firstWithRow--;
        AddRow(firstWithRow, 0);
    }

    private bool HasSpareFor(int index) => spare.HasOf(makerOf(Entries[index]));

    private void PutAside(ListRow<TRow> row)
    {
        shown.Remove(row);
        spare.Put(row);
    }

    private void AddRow(int index, int placeInShown)
    {
        var row = spare.Take(makerOf(Entries[index]), keyOf(Entries[index]));
        row.Owner.SetActive(true);

        // The layout places the rows in the order of their objects. So this object is put before that of the next row, or last.
        row.Owner.BringToFront();
        if (placeInShown < shown.Count) row.Owner.SiblingIndex = shown[placeInShown].Owner.SiblingIndex;
        shown.Insert(placeInShown, row);
        Fill(index);
    }

    private void Fill(int index)
    {
        var row = shown[index - firstWithRow];
        var entry = Entries[index];
        var key = keyOf(entry);
        if (row.Version == version && key.Equals(row.Key)) return;

        row.Key = key;
        row.Version = version;
        Subject.Set(row.Owner, key);
        fill(row.View, entry);
        MarkChosen(row);
    }

    private void UpdateLayout()
    {
        spare.Hide();
        window.KeepRoom(firstWithRow, Entries.Count - End);
    }

    private (int First, int End) InSight() =>
        Entries.Count == 0 ? (0, 0) : window.PlacesInSight(Entries.Count, SampleRow());

    private void MarkChosen(ListRow<TRow> row) => Mark?.Invoke(row.View, Equals(row.Key, Chosen));
}
