namespace Yorunami.Content.Tests;

/// <summary>Whoever lends the game something is named in its notices, and so on the page that players read.</summary>
public sealed class NoticesLint : ContentLint
{
    [Fact]
    public void EveryPackageThatReachesPlayersIsNamed()
    {
        var notices = Content.ReadText("../../NOTICES.md");
        var projects = Content.Files("..", "*.csproj").Where(file => !file.Contains("Pack/"));

        Report(Matches(projects, "PackageReference Include=\"(.+?)\"").Where(package => !notices.Contains(package.Value))
            .Select(package => $"{package.Place}: NOTICES.md doesn't name {package.Value}"));
    }
}
