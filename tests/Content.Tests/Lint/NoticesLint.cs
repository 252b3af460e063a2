namespace Yorunami.Content.Tests;

/// <summary>
/// The packages that the game contains are named in its notices, from which the page about rights is made for the players.
/// </summary>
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
