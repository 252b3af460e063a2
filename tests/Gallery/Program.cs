using Yorunami.Gallery;

// The arguments are [--shots] [NAME]. With NAME, only the pages with that in their name are shown. With --shots, the pages are
// saved as pictures instead of being shown to leaf through.
var takesShots = args is ["--shots", ..];
var filter = args.Skip(takesShots ? 1 : 0).FirstOrDefault() ?? "";

var options = new HostOptions { ProfileFolder = Path.Combine(Folders.Artifacts, "gallery-data"), MarksMissingPictures = true };
using var host = new RealTimeHost(options, new WindowOptions("Gallery") { HasSound = !takesShots });
var book = new Book(filter);
if (book.Pages.Count == 0)
{
    Console.Error.WriteLine($"No page has '{filter}' in its name");
    return 1;
}

if (takesShots)
{
    foreach (var page in book.Pages)
    {
        book.Open(page);
        host.Step();
        var end = Clock.Time + page.ShotTime;
        while (Clock.Time < end) host.Step();
        host.TakePicture(Path.Combine(Folders.Shots, "gallery", $"{page.Name}.png"));
    }
    return 0;
}

PageTurner.Start(book);
host.Run();
return 0;
