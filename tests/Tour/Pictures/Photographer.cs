namespace Yorunami.Tour;

/// <summary>Saves a picture of a stop, a strip of pictures of its opening, and the picture beside its drawing.</summary>
/// <param name="drawings">The folder of the drawings, or null if there are none.</param>
internal sealed class Photographer(string? drawings)
{
    // When the pictures of the strip are taken, as shares of the opening's length. Most of it happens early.
    private static readonly double[] Moments = [0.02, 0.07, 0.12, 0.19, 0.28, 0.42, 0.65];

    public Verdict Take(Stop stop)
    {
        List<string> files = [];
        var verdict = Verdict.InNewGame(stop, "picture", visit =>
        {
            Take(visit, files);
            return [];
        });
        return verdict with { Files = string.Join(' ', files.Append(verdict.Files)).Trim() };
    }

    private void Take(Visit visit, List<string> files)
    {
        var options = new WindowOptions(visit.Stop.Name) { Size = Screen.Size, HasSound = false };
        var window = new HostWindow(options) { IsDrawing = false };
        visit.Approach();
        var strip = FilmOpening(visit, window);
        var picture = window.TakePicture();
        Save("", [("", picture)], columns: 1);
        Save(".strip", strip, columns: 4, scale: 0.5f);

        var drawing = DrawingOf(visit.Stop);
        if (drawing is not null) Save(".beside", [("", picture), ("", drawing)], columns: 2);

        void Save(string kind, List<(string, Texture)> pictures, int columns, float scale = 1)
        {
            var file = Path.Combine(Folders.Shots, $"{visit.Stop.Name}{kind}.png");
            files.Add(file);
            Sheets.Save(file, pictures, columns, scale);
        }
    }

    // Takes the last step to the stop, and pictures just before it and while the stop opens.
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

        // A stop may have no drawing, but one that it names must be there.
        if (stop.Drawing != stop.Name) throw new FileNotFoundException($"There is no drawing {file}");
        return null;
    }
}
