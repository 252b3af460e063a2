/*
 * Lays an overlay over the gallery and opens one page of the book after another. Start builds the
 * overlay and opens the first page; after that the keys, read in OnFrame, and the two arrow
 * buttons all go through Turn, which alone changes the current page and its label.
 */
namespace Yorunami.Gallery;

/// <summary>Shows the page's name in a corner, and turns the pages with the arrows beside it or the arrow keys.</summary>
internal sealed class PageTurner : Component
{
    private static readonly TextStyle Style = new() { Size = 15, Rim = 5, Alignment = TextAlignment.Centre, ShrinkToFit = true };

    private Book book = null!;
    private Text label = null!;
    private int current;

    public static void Start(Book book)
    {
        var overlay = new SceneObject("PageTurner");
        // Each page is a scene of its own, and the overlay has to outlast them all.
        overlay.Keep();
        overlay.Add<Canvas>().IsOverlay = true;
        var turner = overlay.Add<PageTurner>();
        turner.book = book;
        turner.label = overlay.AddText("", new Rect(892, 596, 200, 44), Style);
        turner.AddArrow("◀", x: 848, step: -1);
        turner.AddArrow("▶", x: 1092, step: 1);
        // A step of 0 opens the first page and fills the label. It needs book and label, so it
        // comes last.
        turner.Turn(0);
    }

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Left)) Turn(-1);
        if (Input.WentDown(Key.Right)) Turn(1);
    }

    private void AddArrow(string sign, float x, int step)
    {
        var arrow = Owner.AddText(sign, new Rect(x, 596, 44, 44), Style);
        arrow.Touchable = true;
        arrow.Owner.Add<Button>().Clicked.Add(() => Turn(step));
    }

    private void Turn(int step)
    {
        // Adding the count keeps the sum from going below 0: with 12 pages, a step of -1 from page
        // 0 gives 11. The book must have at least one page, or the remainder divides by zero.
        current = (current + step + book.Pages.Count) % book.Pages.Count;
        book.Open(book.Pages[current]);
        label.Value = $"{book.Pages[current].Name}  {current + 1}/{book.Pages.Count}";
    }
}
