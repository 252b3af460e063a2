namespace Yorunami.Client;

/// <summary>
/// Shows a list of any length by a few rows. What is in sight has its row at once; a view's length before and behind it gets
/// theirs one a frame while the list rests, and rows from farther off are filled anew. How they stand is up to the layout of
/// their place: a column, a row or a grid.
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
    private int begin, edition;
    private Routine? lookingAhead;

    /// <param name="place">What the scroll area moves, or a part of it; it has a layout group.</param>
    /// <param name="make">Makes a row there.</param>
    /// <param name="keyOf">Tells an entry from the others. A newer version of it has the same key.</param>
    /// <param name="fill">Shows an entry on a row, which may have shown another before.</param>
    public RowList(SceneObject place, Func<SceneObject, TRow> make, Func<TData, object> keyOf, Action<TRow, TData> fill)
        : this(place, _ => make, keyOf, fill) { }

    /// <summary>A list of several kinds of rows, all of one size.</summary>
    /// <param name="makerOf">Tells who makes the rows for such an entry. A row never shows one of another maker.</param>
    /// <inheritdoc cref="RowList{TData, TRow}(SceneObject, Func{SceneObject, TRow}, Func{TData, object}, Action{TRow, TData})"/>
    public RowList(
        SceneObject place, Func<TData, Func<SceneObject, TRow>> makerOf, Func<TData, object> keyOf, Action<TRow, TData> fill)
    {
        (this.place, this.makerOf, this.keyOf, this.fill) = (place, makerOf, keyOf, fill);
        (window, spare) = (new ListWindow(place), new SpareRows<TRow>(place));
        window.Scroll.Changed.Add(_ => Follow());
    }

    /// <summary>Shows on a row whether its entry is the chosen one.</summary>
    public Action<TRow, bool>? Mark { get; init; }

    /// <summary>The key of the chosen entry. It stays chosen wherever it goes.</summary>
    public object? Chosen
    {
        get;
        set
        {
            field = value;
            foreach (var row in AllRows) MarkChosen(row);
        }
    }

    /// <summary>The chosen entry's row, if it has one now.</summary>
    public TRow? ChosenRow => Chosen is null ? null : RowOf(Chosen);

    public IReadOnlyList<TData> Entries { get; private set; } = [];

    /// <summary>The rows that there are, in the order of their entries.</summary>
    public IEnumerable<TRow> Shown => shown.Select(row => row.View);

    /// <summary>Also those that wait for an entry, and may get the one back that they had.</summary>
    public IEnumerable<TRow> All => AllRows.Select(row => row.View);

    private IEnumerable<ListRow<TRow>> AllRows => shown.Concat(spare.All);

    private int End => begin + shown.Count;

    /// <summary>The place of the first row that shows an earlier version of its entry; the end if none does.</summary>
    private int FirstOutdated
    {
        get
        {
            var index = begin;
            while (index < End && shown[index - begin].Edition == edition) index++;
            return index;
        }
    }

    // All are of one size, which is known with the first.
    private SceneObject AnyRow
    {
        get
        {
            if (shown.Count == 0 && !spare.All.Any()) spare.Put(spare.Take(makerOf(Entries[0])));
            return AllRows.First().Owner;
        }
    }

    /// <summary>Shows these entries in place of the former ones.</summary>
    /// <param name="from">The key of the entry at the start of the view. Without it, the list stays scrolled as it is.</param>
    public void Show(IEnumerable<TData> entries, object? from = null)
    {
        Entries = [.. entries];
        edition++;
        if (!IsLinedUp) PutAside();
        if (from is null || !GoTo(from)) Follow();
    }

    /// <summary>Fills the rows anew, as their entries have changed.</summary>
    public void Refresh() => Show(Entries);

    /// <summary>The next rows are made anew.</summary>
    public void Clear()
    {
        foreach (var row in AllRows) row.Owner.DestroyNow();
        shown.Clear();
        spare.Clear();
        Show([]);
    }

    /// <summary>The row of an entry, if it has one now.</summary>
    public TRow? RowOf(object key)
    {
        foreach (var row in shown)
            if (key.Equals(row.Key)) return row.View;
        return null;
    }

    /// <summary>Whether the entry can be seen, or a part of it.</summary>
    public bool IsInSight(object key)
    {
        var (first, end) = InSight();
        return Entries.Take(first..end).Any(entry => key.Equals(keyOf(entry)));
    }

    /// <summary>Scrolls the entry to the start of the view, or as near to it as the ends allow.</summary>
    /// <param name="before">How much of the view is left to those before it.</param>
    /// <returns>Its row, or none if it isn't listed.</returns>
    public TRow? Reveal(object key, float before = 0) => GoTo(key, before) ? RowOf(key) : null;

    /// <summary>Scrolls the entry as near to the middle of the view as the ends allow.</summary>
    /// <inheritdoc cref="Reveal"/>
    public TRow? Centre(object key) => Entries.Count == 0 ? null : Reveal(key, window.RoomBeside(AnyRow) / 2);

    /// <summary>The rows stand in their places already, though some may be out of date.</summary>
    private bool IsLinedUp =>
        End <= Entries.Count && shown.Index().All(each => Shows(each.Item, Entries[begin + each.Index]));

    private bool Shows(ListRow<TRow> row, TData entry) => keyOf(entry).Equals(row.Key) && makerOf(entry) == row.Maker;

    private bool GoTo(object key, float before = 0)
    {
        var index = Entries.ToList().FindIndex(entry => key.Equals(keyOf(entry)));
        if (index < 0) return false;
        window.MoveTo(index, AnyRow, before);

        // With its rows the list has its length, and so its ends.
        Follow();
        window.KeepWithinEnds();
        Follow();
        return true;
    }

    private void Follow()
    {
        if (place == null) return;
        var sight = InSight();
        if (End < sight.First || begin > sight.End) PutAside();
        if (shown.Count == 0) begin = sight.First;
        while (begin > sight.First) AddBefore(sight);
        while (End < sight.End) AddAfter(sight);
        for (var index = sight.First; index < sight.End; index++)
            if (shown[index - begin].Edition != edition) Fill(index);
        Settle();
        if (HasWorkAhead(sight) && lookingAhead is not { IsDone: false }) lookingAhead = window.Scroll.StartRoutine(LookAhead());
    }

    private void PutAside()
    {
        // Rows that will be wanted for the same entries are the last to be given to others.
        var wanted = Entries.Skip(begin).Take(shown.Count).Select(keyOf).ToHashSet();
        foreach (var row in shown.OrderBy(row => wanted.Contains(row.Key!))) spare.Put(row);
        shown.Clear();
    }

    private bool HasWorkAhead((int First, int End) sight) => LacksAfter(sight) || LacksBefore(sight) || FirstOutdated < End;

    private IEnumerable<Wait> LookAhead()
    {
        while (place != null && InSight() is var sight && HasWorkAhead(sight))
        {
            var passed = window.Scroll.Content!.AnchoredPosition;
            yield return Wait.NextFrame;
            if (place == null || window.Scroll.Content!.AnchoredPosition != passed) continue;
            sight = InSight();
            if (FirstOutdated is var index && index < End) Fill(index);
            else if (LacksAfter(sight)) AddAfter(sight);
            else if (LacksBefore(sight)) AddBefore(sight);
            Settle();
        }
    }

    private bool LacksAfter((int First, int End) sight) => End < Math.Min(2 * sight.End - sight.First, Entries.Count);

    private bool LacksBefore((int First, int End) sight) => begin > Math.Max(2 * sight.First - sight.End, 0);

    // A row that has fallen a view behind is filled anew.
    private void AddAfter((int First, int End) sight)
    {
        if (begin < 2 * sight.First - sight.End && !HasSpareFor(End))
        {
            PutAside(shown[0]);
            begin++;
        }
        Add(End, shown.Count);
    }

    private void AddBefore((int First, int End) sight)
    {
        if (End > 2 * sight.End - sight.First && !HasSpareFor(begin - 1)) PutAside(shown[^1]);
        begin--;
        Add(begin, 0);
    }

    private bool HasSpareFor(int index) => spare.HasOf(makerOf(Entries[index]));

    private void PutAside(ListRow<TRow> row)
    {
        shown.Remove(row);
        spare.Put(row);
    }

    private void Add(int index, int at)
    {
        var row = spare.Take(makerOf(Entries[index]), keyOf(Entries[index]));
        row.Owner.SetActive(true);
        row.Owner.BringToFront();
        if (at < shown.Count) row.Owner.SiblingIndex = shown[at].Owner.SiblingIndex;
        shown.Insert(at, row);
        Fill(index);
    }

    private void Fill(int index)
    {
        var (row, entry) = (shown[index - begin], Entries[index]);
        var key = keyOf(entry);
        if (row.Edition == edition && key.Equals(row.Key)) return;
        (row.Key, row.Edition) = (key, edition);
        Subject.Set(row.Owner, key);
        fill(row.View, entry);
        MarkChosen(row);
    }

    private void Settle()
    {
        spare.Rest();
        window.KeepRoom(begin, Entries.Count - End);
    }

    private (int First, int End) InSight() => Entries.Count == 0 ? (0, 0) : window.PlacesInSight(Entries.Count, AnyRow);

    private void MarkChosen(ListRow<TRow> row) => Mark?.Invoke(row.View, Equals(row.Key, Chosen));
}
