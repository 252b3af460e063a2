/*
 * Fills the scrolling lists, carousel, progress bar and linked text of the page's template.
 * SheetPage calls Fill once the template is copied, and Fill finds each widget by its path. AddRow
 * builds the mission rows one by one, while the grid gets MakeCell and a second function that
 * writes the number, so making a cell and filling it are separate steps.
 */
namespace Yorunami.Gallery;

/// <summary>Shows the widgets that scroll, a progress bar, and a text with links.</summary>
internal sealed class WidgetListsPage : SheetPage
{
    private static readonly string[] Missions = ["クエストに3回出撃する", "ユニットを1回強化する", "フレンドに「いいね」を送る", "ガチャを1回引く", "曲を1曲聴く"];
    private static readonly TextStyle Ink = new() { Size = 17, Color = Color.FromRgb(0x251C4A) };

    protected override void Fill(SceneObject sheet)
    {
        // Dividing by 4f gives the five missions 0, 0.25, 0.5, 0.75 and 1. A whole number 4 would
        // give 0 for the first four.
        foreach (var (index, mission) in Missions.Index()) AddRow(sheet.Find("rows/viewport/content")!, mission, index / 4f);

        var grid = new RowList<int, Image>(
            sheet.Find("grid/cells")!, MakeCell, number => number,
            (cell, number) => cell.Owner.GetInTree<Text>()!.Value = $"{number}");
        grid.Show(Enumerable.Range(1, 500));
        // Comes after Show, since the number has to be in the list. 201 lies far down the 500, so
        // the grid appears scrolled.
        grid.Reveal(201, pixelsBefore: -20);

        var carousel = sheet.Find("carousel")!.Get<UIScrollView>()!;
        // The carousel's data are the images that already lie in its own content.
        carousel.SetDataList(carousel.scrollCont.Owner.GetAllInTree<Image>());

        var progress = sheet.Find("progress")!.Get<ProgressBar>()!;
        progress.Reset();
        progress.Show(isDownload: false);
        progress.SetValue(0.63f);

        var links = sheet.Find("links")!.Get<LinkImgText>()!;
        // Adds the clicked link's name to the text, which makes a click visible on the page.
        links.onHrefClick.Add(name => links.Value += $" {name}");
    }

    private static Image MakeCell(SceneObject list)
    {
        var cell = list.AddImage("ui/frame-item", new Rect(0, 0, 68, 68));
        // The text starts empty because the grid's other function finds it by type and fills it.
        cell.Owner.AddText("", new Rect(0, 0, 68, 64), Ink with { Alignment = TextAlignment.Centre });
        return cell;
    }

    private static void AddRow(SceneObject list, string mission, float progress)
    {
        var row = list.AddCopy("Kit/Cell", new Rect(0, 0, 596, 76));
        row.AddImage("ui/frame-item", new Rect(10, 6, 62, 62)).Owner.AddImage("icon/crystal", new Rect(12, 9, 38, 38));
        row.AddText(mission, new Rect(86, 12, 340, 26), Ink);
        // The bar shows 1 - progress: the row with 0 has a full bar and the main button for
        // collecting, and the row with 1 an empty bar.
        row.AddCopy("Kit/Bar", new Rect(86, 42, 190, 18)).Find("fill")!.Get<Image>()!.Fill = 1 - progress;
        var button =
            row.AddCopy(progress == 0 ? "Kit/MainButton" : "Kit/SubButton", new Rect(440, 12, 140, 50)).Get<GameButton>()!;
        button.Text = progress == 0 ? "受け取る" : "挑戦する";
    }
}
