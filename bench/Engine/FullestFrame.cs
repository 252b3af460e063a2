using Yorunami.Gallery;

namespace Yorunami.Bench;

/// <summary>The time of a frame of the gallery's fullest page.</summary>
internal sealed class FullestFrame : SteadyFrame
{
    public static void OpenPage()
    {
        var book = new Book("Fullest");
        book.Open(book.Pages.Single());
    }

    protected override void SetUp(RealTimeHost host) => OpenPage();
}
