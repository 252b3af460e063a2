namespace Yorunami.Client;

// The console's picture: the entries, their scroll bar, a field to search them, and the column of switches.
public sealed partial class AppDebug
{
    private const float BarWidth = 20, Margin = 14, EntryGap = 8, Thumb = 0.1f;

    private readonly TextStyle heading = GuiSkin.Label with { Size = 17, Bold = true };
    private readonly TextStyle number = GuiSkin.Label with { Bold = true, Alignment = TextAlignment.Right };
    private readonly TextStyle aside =
        GuiSkin.Label with { Size = 13, Color = GuiSkin.FaintInk, Alignment = TextAlignment.Right };
    private readonly int[] counts = new int[Enum.GetValues<LogLevel>().Length];
    private string[] shownLines = [];

    private static float W => Canvas.Size.X;

    private static float H => Canvas.Size.Y;

    protected override void OnGui(Gui gui)
    {
        if (!isDebug) return;

        // Blending is dear without a display card: the veil lies only where the game shows through.
        gui.Fill(new Rect(0, 0, 0.8f * W - BarWidth, H), GuiSkin.Backdrop);
        gui.Fill(new Rect(0.8f * W, 0, 0.2f * W, H), GuiSkin.Panel);
        GuiEntries(gui, new Rect(0, 0, 0.8f * W - BarWidth, 0.9f * H));
        sy = gui.VerticalScrollBar(new Rect(0.8f * W - BarWidth, 0, BarWidth, H), sy, Thumb);
        gui.Label(new Rect(0, 0.9f * H, 0.2f * W - Margin, 0.1f * H), "検索", aside);
        Search(gui.TextArea(new Rect(0.2f * W, 0.9f * H, 0.6f * W, 0.1f * H), inputStr));
        GuiCounts(gui, new Rect(0.8f * W, 0, 0.2f * W, 0.4f * H));
        GuiSwitches(gui);
    }

    private static Rect ButtonAt(int row) => new(0.8f * W, (0.4f + 0.1f * row) * H, 0.2f * W, 0.1f * H);

    private void GuiEntries(Gui gui, Rect area)
    {
        var (y, kind) = (area.Y, LogKind.Info);
        foreach (var line in shownLines)
        {
            var opened = LogKind.Named(line);
            if (opened is not null) (kind, y) = (opened, y + EntryGap);
            if (y > area.Height - 2 * EntryGap) break;

            gui.Color = opened?.Color ?? InkOf(line);
            var height = gui.Label(new Rect(Margin, y, area.Width - 2 * Margin, area.Height - y), line, GuiSkin.Paragraph);
            gui.Color = Color.White;
            gui.Fill(new Rect(0, y, 4, height), kind.Color);
            y += height;
        }
    }

    private Color InkOf(string line) =>
        inputStr != "" && line.Contains(inputStr, StringComparison.OrdinalIgnoreCase) ? GuiSkin.Accent
        : line.StartsWith(LogTrace.Indent, StringComparison.Ordinal) ? GuiSkin.FaintInk
        : Color.White;

    /// <summary>Scrolls to the newest line that has the words.</summary>
    private void Search(string words)
    {
        if (words == inputStr) return;

        var found = logStr.IndexOf(inputStr = words, StringComparison.OrdinalIgnoreCase);
        if (found >= 0 && logStr != "") sy = Math.Max(logStr.LastIndexOf('\n', found), 0) / (float)logStr.Length;
    }

    private void GuiCounts(Gui gui, Rect area)
    {
        var line = new Rect(area.X + 16, 15, area.Width - 32, 26);
        gui.Label(line with { Width = 50 }, "ログ", heading);
        gui.Label(line, $"{logStr.Length:N0} / {MostKept:N0}字", aside);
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
        var showsPanel = Switch(gui, 1, "enableDebuger", debuger != null && debuger.ActiveSelf);
        if (debuger != null) debuger.SetActive(showsPanel);
        enableStack = Switch(gui, 2, "enableStack", enableStack);
        isLisener = Switch(gui, 3, "start\nstop", isLisener, whenOn: "記録中");
        if (gui.Button(ButtonAt(4), "clear")) Clear();

        // Nothing leaves this machine by itself: the developer pastes it where it should go.
        if (gui.Button(ButtonAt(5), "send")) Device.Clipboard = logStr;
    }

    private bool Switch(Gui gui, int row, string caption, bool isOn, string whenOn = "ON")
    {
        var place = ButtonAt(row);
        isOn ^= gui.Button(place, caption, GuiSkin.Label);
        gui.Color = GuiSkin.Accent;
        gui.Label(place with { Width = place.Width - 12 }, isOn ? whenOn : "OFF", number);
        gui.Color = Color.White;
        return isOn;
    }

    private void Clear()
    {
        logStr = "";
        Array.Clear(counts);
    }
}
