/*
 * Draws the open console and takes its input: the log with a scroll bar and a search field on the
 * left, counts and switches on the right. OnGui lays everything out afresh at each call, from
 * shares of the canvas size. The scroll bar and the search both set sy, from which OnFrame cuts
 * the piece of the log that becomes shownLines, so a jump shows only after the next OnFrame.
 * Capture fills logStr and counts, and the switches decide what it records.
 */
namespace Yorunami.Client;

public sealed partial class AppDebug
{
    private const float BarWidth = 20, Margin = 14, EntryGap = 8;
    private const float ThumbShare = 0.1f;

    private readonly TextStyle heading = GuiSkin.Label with { Size = 17, Bold = true };
    private readonly TextStyle number = GuiSkin.Label with { Bold = true, Alignment = TextAlignment.Right };
    private readonly TextStyle aside =
        GuiSkin.Label with { Size = 13, Color = GuiSkin.FaintInk, Alignment = TextAlignment.Right };

    /// <summary>
    /// Entries recorded per level, with the level's number as the index. Cutting old text out of
    /// logStr doesn't lower them, only Clear does.
    /// </summary>
    private readonly int[] counts = new int[Enum.GetValues<LogLevel>().Length];
    private string[] shownLines = [];

    private static float W => Canvas.Size.X;

    private static float H => Canvas.Size.Y;

    private static float EntriesWidth => 0.8f * W;

    private static float ColumnWidth => 0.2f * W;

    private static float SearchTop => 0.9f * H;

    private static float ButtonHeight => 0.1f * H;

    protected override void OnGui(Gui gui)
    {
        if (!isDebug) return;

        // The game can be seen behind the entries. The column beside them is opaque, because that is faster to draw without a
        // graphics card.
        gui.Fill(new Rect(0, 0, EntriesWidth - BarWidth, H), GuiSkin.Backdrop);
        gui.Fill(new Rect(EntriesWidth, 0, ColumnWidth, H), GuiSkin.Panel);
        GuiEntries(gui, new Rect(0, 0, EntriesWidth - BarWidth, SearchTop));
        sy = gui.VerticalScrollBar(new Rect(EntriesWidth - BarWidth, 0, BarWidth, H), sy, ThumbShare);
        gui.Label(new Rect(0, SearchTop, 0.2f * W - Margin, ButtonHeight), "検索", aside);
        Search(gui.TextArea(new Rect(0.2f * W, SearchTop, 0.6f * W, ButtonHeight), inputStr));
        GuiCounts(gui, new Rect(EntriesWidth, 0, ColumnWidth, 0.4f * H));
        GuiSwitches(gui);
    }

    /// <summary>
    /// Rows 0 to 5 fill the column below the counts: row 0 begins at 0.4 of the height, and row 5
    /// at 0.9, which leaves exactly its own 0.1.
    /// </summary>
    private static Rect ButtonAt(int row) => new(EntriesWidth, (0.4f + 0.1f * row) * H, ColumnWidth, ButtonHeight);

    private void GuiEntries(Gui gui, Rect area)
    {
        var y = area.Y;

        // The lines may begin in the middle of an entry, whose kind isn't known then.
        var kind = LogKind.Info;
        foreach (var line in shownLines)
        {
            // Each entry begins with a line that names its kind.
            var newKind = LogKind.Named(line);
            if (newKind is not null)
            {
                kind = newKind;
                y += EntryGap;
            }

            // The height serves as the lower edge here, which holds because the area begins at 0.
            if (y > area.Height - 2 * EntryGap) break;

            // A line that names a kind has that kind's colour even if it matches the search. InkOf
            // decides only for the others.
            gui.Color = newKind?.Color ?? InkOf(line);
            var height = gui.Label(new Rect(Margin, y, area.Width - 2 * Margin, area.Height - y), line, GuiSkin.Paragraph);
            gui.Color = Color.White;
            gui.Fill(new Rect(0, y, 4, height), kind.Color);
            y += height;
        }
    }

    private Color InkOf(string line)
    {
        // Each line contains the empty text, so without the first check an empty search would mark
        // them all.
        var isFound = inputStr != "" && line.Contains(inputStr, StringComparison.OrdinalIgnoreCase);
        if (isFound) return GuiSkin.Accent;

        var isCall = line.StartsWith(LogTrace.Indent, StringComparison.Ordinal);
        return isCall ? GuiSkin.FaintInk : Color.White;
    }

    private void Search(string words)
    {
        if (words == inputStr) return;

        inputStr = words;
        // In an empty log, an empty search would be found at 0, and the division below would be 0
        // by 0.
        if (logStr == "") return;

        // The log begins with its newest entry, so the first match is the newest.
        var found = logStr.IndexOf(words, StringComparison.OrdinalIgnoreCase);
        if (found < 0) return;

        // The place is that of the line break before the match, or 0 in the first line. In
        // "Log\nabc\n", "b" is found at 5 and the break at 3, so sy becomes 3 / 8. OnFrame starts
        // its slice there and drops the empty line that the break leaves.
        var lineStart = Math.Max(logStr.LastIndexOf('\n', found), 0);
        sy = lineStart / (float)logStr.Length;
    }

    private void GuiCounts(Gui gui, Rect area)
    {
        var line = new Rect(area.X + 16, 15, area.Width - 32, 26);
        gui.Label(line with { Width = 50 }, "ログ", heading);
        gui.Label(line, $"{logStr.Length:N0} / {RoughLengthLimit:N0}字", aside);
        // Capture counts by level, which doesn't tell exceptions from errors, so this number
        // covers both.
        Count(58, "例外・エラー", LogKind.Error, LogLevel.Error);
        Count(98, "警告", LogKind.Warning, LogLevel.Warning);
        Count(138, "記録", LogKind.Info, LogLevel.Info);
        gui.Label(line with { Y = 209 }, "左下から右上へなぞると閉じる", aside);

        void Count(float y, string caption, LogKind kind, LogLevel level)
        {
            gui.Fill(line with { Y = y, Width = 6 }, kind.Color);
            gui.Label(line with { X = line.X + 16, Y = y }, caption);
            gui.Color = kind.Color;
            gui.Label(line with { Y = y }, $"{counts[(int)level]}", number);
            gui.Color = Color.White;
        }
    }

    private void GuiSwitches(Gui gui)
    {
        Log.isDebug = Switch(gui, 0, "enableLog", Log.isDebug);
        var debuger = SceneConstant.debuger;
        // Without the object, the switch shows OFF and a click has no effect.
        var showsPanel = Switch(gui, 1, "enableDebuger", debuger != null && debuger.ActiveSelf);
        if (debuger != null) debuger.SetActive(showsPanel);
        // Calls are added while an entry is recorded, so entries already in the log stay as they
        // are.
        enableStack = Switch(gui, 2, "enableStack", enableStack);
        isLisener = Switch(gui, 3, "start\nstop", isLisener, whenOn: "記録中");
        if (gui.Button(ButtonAt(4), "clear")) Clear();

        // The log isn't sent anywhere. It is copied, so that the developer can paste it into a message.
        if (gui.Button(ButtonAt(5), "send")) Device.Clipboard = logStr;
    }

    // Returns whether the switch is on after a possible click.
    private bool Switch(Gui gui, int row, string caption, bool isOn, string whenOn = "ON")
    {
        var place = ButtonAt(row);
        var isClicked = gui.Button(place, caption, GuiSkin.Label);
        if (isClicked) isOn = !isOn;
        gui.Color = GuiSkin.Accent;
        gui.Label(place with { Width = place.Width - 12 }, isOn ? whenOn : "OFF", number);
        gui.Color = Color.White;
        return isOn;
    }

    /// <summary>
    /// The old lines stay in shownLines until the next OnFrame finds the log empty.
    /// </summary>
    private void Clear()
    {
        logStr = "";
        Array.Clear(counts);
    }
}
