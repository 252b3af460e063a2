/*
 * Builds GameSettings from command line arguments and a settings.json in a temporary folder, and
 * checks either the resulting values or the message of the FormatException. Write puts the file in
 * place, Read constructs the settings for that folder, and ComplaintAbout expects the construction
 * to fail. A test that writes no file checks the command line alone.
 */
using Yorunami.Game;

namespace Yorunami.Server.Tests;

/// <summary>The settings from the command line and the settings file, and how mistakes in them are told.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("settings-");

    public void Dispose() => data.Delete(recursive: true);

    /// <summary>
    /// The server takes five ports in a row, so 65531 is the last start that fits: 65531 + 4 =
    /// 65535.
    /// </summary>
    [Theory]
    [InlineData("65533")]
    [InlineData("0")]
    [InlineData("-1")]
    [InlineData("many")]
    public void APortThatLeavesNoRoomForTheOtherFourIsRefused(string port) =>
        Assert.Contains("between 1 and 65531", ComplaintAbout("--port", port));

    [Theory]
    [InlineData("'--profil'", "--profil", "yuki")]
    [InlineData("'--fullscreen'", "--fullscreen", "--port", "29600")]
    [InlineData("'yuki'", "--port", "29600", "yuki")]
    [InlineData("--profile needs", "--profile", "--port", "29600")]
    [InlineData("--port needs", "--port")]
    public void AnOptionThatDoesNotExistOrHasNoValueIsRefusedByName(string named, params string[] arguments)
    {
        var complaint = ComplaintAbout(arguments);
        Assert.Contains(named, complaint);
        // A quoted name marks the cases of an unknown word, where the message also lists the
        // options there are. An option without its value needs no such list.
        if (named[0] == '\'') Assert.Contains("--server --profile --port", complaint);
    }

    [Theory]
    [InlineData("{\n\"profil\": \"yuki\"\n}", 2)]
    [InlineData("{\n\"port\": 29600,\n\"profile\": yuki\n}", 3)]
    [InlineData("{\n// Mine\n\"port\": \"many\"\n}", 3)]
    [InlineData("{ \"maintenance\": {\n\"start\": \"soon\" } }", 2)]
    public void AMistakeInTheFileIsToldWithItsLine(string text, int line)
    {
        Write(text);
        Assert.Contains($"settings.json has a mistake in line {line}: ", ComplaintAbout());
    }

    [Fact]
    public void TheCommandLineCountsBeforeTheFileAndTheLastOfTwoEqualOptions()
    {
        // The file may give the port as text and end with a comma. Its profile still holds,
        // because the command line overrides single settings and not the file as a whole.
        Write("""{ "port": "29600", "profile": "yuki", }""");
        var settings = Read("--port=29700", "--port", "29800");
        var port = settings.Service.Production.ResourceServer.Port;
        Assert.Equal((29800, "yuki"), (port, Path.GetFileName(settings.ProfileFolder)));
    }

    [Fact]
    public void ASettingThatIsLeftBlankIsNotSet()
    {
        // Read before the file exists, to have the defaults with which the blank values are
        // compared.
        var unset = Read();
        Write("""{ "content": "", "service": "", "profile": "" }""");
        var blank = Read();
        Assert.Equal(
            (unset.BuiltInFolder, unset.Service, unset.ProfileFolder), (blank.BuiltInFolder, blank.Service, blank.ProfileFolder));
    }

    private void Write(string text) => File.WriteAllText(Path.Combine(data.FullName, "settings.json"), text);

    /// <summary>
    /// The data folder comes first in the arguments, so the settings file is looked for in the
    /// test's own folder.
    /// </summary>
    private GameSettings Read(params string[] arguments) => new(["--data", data.FullName, .. arguments]);

    // The message with which these arguments, or the settings file, are refused.
    private string ComplaintAbout(params string[] arguments) =>
        Assert.Throws<FormatException>(() => Read(arguments)).Message;
}
