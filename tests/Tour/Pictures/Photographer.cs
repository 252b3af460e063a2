namespace Yorunami.Tour;

/// <summary>Leaves a stop's picture, a strip of its opening, and the picture beside its drawing.</summary>
/// <param name="drawings">The folder of the drawings, if there is one.</param>
internal sealed class Photographer(string? drawings)
{
    /// <summary>As shares of the opening: most happens early. The strip begins with the screen before the last step.</summary>
    private static readonly double[] Moments = [0.02, 0.07, 0.12, 0.19, 0.28, 0.42, 0.65];

    public Verdict Take(Stop stop)
    {
        Verdict verdict = null!;
        List<string> files = [];
        Visit.Play(stop, visit => verdict = Verdict.On(visit, "picture", () =>
        {
            Take(visit, files);
            return [];
        }));
        return verdict with { Files = string.Join(' ', files.Append(verdict.Files)).Trim() };
    }

    private void Take(Visit visit, List<string> files)
    {
        var options = new WindowOptions(visit.Stop.Name) { Size = Screen.Size, HasSound = false };
        var window = new HostWindow(options) { IsDrawing = false };
        visit.Approach();
        var strip = FilmOpening(visit, window);
        var picture = window.TakePicture();
        Sheets.Save(NewFile(""), [("", picture)], columns: 1);
        Sheets.Save(NewFile(".strip"), strip, columns: 4, scale: 0.5f);
        if (DrawingOf(visit.Stop) is { } drawing) Sheets.Save(NewFile(".beside"), [("", picture), ("", drawing)], columns: 2);

        string NewFile(string kind)
        {
            files.Add(Path.Combine(Folders.Shots, $"{visit.Stop.Name}{kind}.png"));
            return files[^1];
        }
    }

    private static List<(string, Texture)> FilmOpening(Visit visit, HostWindow window)
    {
        List<(string, Texture)> frames = [("before", window.TakePicture())];
        visit.Enter();
        var passed = 0;
        foreach (var frame in Moments.Select(FramesOf))
        {
            visit.Game.Host.StepFrames(frame - passed);
            passed = frame;
            frames.Add(($"{frame * HeadlessHost.FrameLength:0.00} s", window.TakePicture()));
        }
        visit.Game.Host.StepFrames(FramesOf(1) - passed);
        return frames;

        int FramesOf(double share) => (int)Math.Round(share * visit.Stop.OpeningSeconds / HeadlessHost.FrameLength);
    }

    private Texture? DrawingOf(Stop stop)
    {
        if (drawings is null) return null;
        var file = Path.Combine(drawings, stop.Drawing + ".png");
        if (File.Exists(file)) return Pictures.Decode(File.ReadAllBytes(file));
        return stop.Drawing == stop.Name ? null : throw new FileNotFoundException($"There is no drawing {file}");
    }
}
