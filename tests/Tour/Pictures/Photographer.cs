namespace Yorunami.Tour;

/// <summary>Leaves a stop's picture, a strip of its opening, and the picture beside its drawing.</summary>
/// <param name="drawings">The folder of the drawings, if there is one.</param>
internal sealed class Photographer(string? drawings)
{
    /// <summary>As shares of the opening: most happens early. The strip begins with the screen before the last step.</summary>
    private static readonly double[] Moments = [0.02, 0.07, 0.12, 0.19, 0.28, 0.42, 0.65];

    public static string FileOf(Stop stop, string kind = "") => Path.Combine(Folders.Shots, $"{stop.Name}{kind}.png");

    /// <returns>The files.</returns>
    public List<string> Take(Visit visit)
    {
        var window = new HostWindow(new WindowOptions(visit.Stop.Name) { Size = Screen.Size, HasSound = false }) { IsDrawing = false };
        Texture picture;
        List<string> files = [FileOf(visit.Stop), FileOf(visit.Stop, ".strip")];
        try
        {
            visit.Approach();
            Sheets.Save(files[1], FilmOpening(visit, window), columns: 4, scale: 0.5f);
        }
        finally
        {
            // Also where the way broke off: that picture tells why.
            picture = window.TakePicture();
            Sheets.Save(files[0], [("", picture)], columns: 1);
        }

        if (drawings is null || DrawingOf(visit.Stop) is not { } drawing) return files;
        files.Add(FileOf(visit.Stop, ".beside"));
        Sheets.Save(files[^1], [("", picture), ("", drawing)], columns: 2);
        return files;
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
        var file = Path.Combine(drawings!, stop.Drawing + ".png");
        if (File.Exists(file)) return Pictures.Decode(File.ReadAllBytes(file));
        return stop.Drawing == stop.Name ? null : throw new FileNotFoundException($"There is no drawing {file}");
    }
}
