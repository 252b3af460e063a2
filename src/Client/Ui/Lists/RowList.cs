namespace Yorunami.Client;

/// <summary>
/// Shows a list of any length by a few rows. What is in sight has its row at once; a view's length before and behind it gets
/// theirs one a frame while the list rests, and rows from farther off are filled anew. How they stand is up to the layout of
/// their place: a column, a row or a grid.
/// </summary>
public sealed class RowList<TData, TRow> where TRow : Component
{
    private readonly SceneObject place;
    private readonly Func<SceneObject, TRow> make;
    private readonly Func<TData, object> keyOf;
    private readonly Action<TRow, TData> fill;
    private readonly ListWindow window;
    private readonly List<Cell> shown = [], idle = [];
    private int begin, edition;
    private Routine? lookingAhead;

    /// <param name="place">What the scroll area moves, or a part of it; it has a layout group.</param>
    /// <param name="make">Makes a row there.</param>
    /// <param name="keyOf">Tells an entry from the others. A newer version of it has the same key.</param>
    /// <param name="fill">Shows an entry on a row, which may have shown another before.</param>
    public RowList(SceneObject place, Func<SceneObject, TRow> make, Func<TData, object> keyOf, Action<TRow, TData> fill)
    {
        (this.place, this.make, this.keyOf, this.fill) = (place, make, keyOf, fill);
        window = new ListWindow(place);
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
            foreach (var cell in shown.Concat(idle)) MarkChosen(cell);
        }
    }

    /// <summary>The chosen entry's row, if it has one now.</summary>
    public TRow? ChosenRow => Chosen is null ? null : RowOf(Chosen);

    public IReadOnlyList<TData> Entries { get; private set; } = [];

    /// <summary>The rows that there are, in the order of their entries.</summary>
    public IEnumerable<TRow> Shown => shown.Select(cell => cell.Row);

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
            if (shown.Count > 0) return shown[0].Row.Owner;
            if (idle.Count == 0) idle.Add(new Cell(make(place)));
            return idle[0].Row.Owner;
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
        foreach (var cell in shown.Concat(idle)) cell.Row.Owner.DestroyNow();
        shown.Clear();
        idle.Clear();
        Show([]);
    }

    /// <summary>The row of an entry, if it has one now.</summary>
    public TRow? RowOf(object key)
    {
        foreach (var cell in shown)
            if (key.Equals(cell.Key)) return cell.Row;
        return null;
    }

    /// <summary>Scrolls the entry to the start of the view, or as near to it as the ends allow.</summary>
    /// <returns>Its row, or none if it isn't listed.</returns>
    public TRow? Reveal(object key) => GoTo(key) ? RowOf(key) : null;

    /// <summary>The rows stand in their places already, though some may be out of date.</summary>
    private bool IsLinedUp =>
        End <= Entries.Count && shown.Index().All(each => keyOf(Entries[begin + each.Index]).Equals(each.Item.Key));

    private bool GoTo(object key)
    {
        var index = Entries.ToList().FindIndex(entry => key.Equals(keyOf(entry)));
        if (index < 0) return false;
        window.MoveTo(index, AnyRow);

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
        foreach (var cell in idle) cell.Rest();
        KeepRoom();
        if (HasWorkAhead(sight) && lookingAhead is not { IsDone: false }) lookingAhead = window.Scroll.StartRoutine(LookAhead());
    }

    private void PutAside()
    {
        // Rows that will be wanted for the same entries are the last to be given to others.
        var wanted = Entries.Skip(begin).Take(shown.Count).Select(keyOf).ToHashSet();
        idle.AddRange(shown.OrderBy(cell => wanted.Contains(cell.Key!)));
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
            KeepRoom();
        }
    }

    private bool LacksAfter((int First, int End) sight) => End < Math.Min(2 * sight.End - sight.First, Entries.Count);

    private bool LacksBefore((int First, int End) sight) => begin > Math.Max(2 * sight.First - sight.End, 0);

    private void AddAfter((int First, int End) sight)
    {
        var cell = TakeIdle(End);
        if (cell is null && begin < 2 * sight.First - sight.End)
        {
            cell = shown[0];
            shown.RemoveAt(0);
            begin++;
        }
        Add(cell, shown.Count);
    }

    private void AddBefore((int First, int End) sight)
    {
        var cell = TakeIdle(begin - 1);
        if (cell is null && End > 2 * sight.End - sight.First)
        {
            cell = shown[^1];
            shown.RemoveAt(shown.Count - 1);
        }
        begin--;
        Add(cell, 0);
    }

    private void Add(Cell? cell, int at)
    {
        cell ??= new Cell(make(place));
        var row = cell.Row.Owner;
        row.SetActive(true);
        row.BringToFront();
        if (at < shown.Count) row.SiblingIndex = shown[at].Row.Owner.SiblingIndex;
        shown.Insert(at, cell);
        Fill(begin + at);
    }

    private void Fill(int index)
    {
        var (cell, entry) = (shown[index - begin], Entries[index]);
        var key = keyOf(entry);
        if (cell.Edition == edition && key.Equals(cell.Key)) return;
        (cell.Key, cell.Edition) = (key, edition);
        fill(cell.Row, entry);
        MarkChosen(cell);
    }

    private void KeepRoom() => window.KeepRoom(begin, Entries.Count - End);

    private (int First, int End) InSight() => Entries.Count == 0 ? (0, 0) : window.PlacesInSight(Entries.Count, AnyRow);

    private Cell? TakeIdle(int index)
    {
        if (idle.Count == 0) return null;
        var key = keyOf(Entries[index]);
        var cell = idle.Find(cell => key.Equals(cell.Key)) ?? idle[0];
        idle.Remove(cell);
        return cell;
    }

    private void MarkChosen(Cell cell) => Mark?.Invoke(cell.Row, Equals(cell.Key, Chosen));

    private sealed class Cell(TRow row)
    {
        public TRow Row => row;
        public object? Key { get; set; }

        /// <summary>Of the list that the row was filled from.</summary>
        public int Edition { get; set; }

        /// <summary>Who looks for the first row by its name finds one that is shown.</summary>
        public void Rest()
        {
            if (!row.Owner.ActiveSelf) return;
            row.Owner.SetActive(false);
            row.Owner.BringToFront();
        }
    }
}
