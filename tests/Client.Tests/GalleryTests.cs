/*
 * Opens each page of the gallery's book in turn and runs the host one second past its shot time,
 * expecting no logged errors.
 */
using Yorunami.Gallery;

namespace Yorunami.Client.Tests;

public class GalleryTests : ClientTest
{
    [Fact]
    public void EveryPageBuildsAndRunsWithoutAnError()
    {
        var book = new Book();
        Assert.NotEmpty(book.Pages);

        foreach (var page in book.Pages)
        {
            book.Open(page);
            Host.Run(page.ShotTime + 1);
            Assert.True(Host.Errors.Count == 0, $"{page.Name}: {string.Join('\n', Host.Errors)}");
        }
    }
}
