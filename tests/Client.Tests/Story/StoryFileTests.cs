/*
 * Checks how story resources are loaded and how the backlog records spoken lines. The loading
 * tests install bundles first, then go through the private Load helper, which loads at once, so
 * the results can be read from the returned file without stepping the host. Expected errors are
 * read from Host.Errors and then cleared. The backlog test needs no bundle, because it works on
 * lines built in memory.
 */
namespace Yorunami.Client.Tests;

public sealed class StoryFileTests : ResourcesTest
{
    [Theory]
    [InlineData("NovraProject/Texture/Character/minamo/smile.png", NovelFileType.Texture)]
    [InlineData("NovraProject/Texture/Event/can.png", NovelFileType.Texture)]
    [InlineData("NovraProject/Sound/SE/page.ogg", NovelFileType.Sound)]
    [InlineData("NovraProject/Characters.tsv", NovelFileType.Table)]
    [InlineData("NovraProject/Characters.txt", NovelFileType.Text)]
    [InlineData("NovraProject/Characters.bytes", NovelFileType.Bytes)]
    [InlineData("Kit/Wave.xml", NovelFileType.Object)]
    public void AFileIsFoundInItsBundleOrBuiltIn(string path, NovelFileType type)
    {
        // These bundles hold the pictures and the sound. The table, text, bytes and XML rows must
        // load without them.
        InstallPacked("NovraTexture/Character/minamo", "NovraTexture/Event/can", "NovraSound/SE/SE");

        var file = Load(path, type);

        // OfType drops the nulls, so this demands exactly one filled slot. A load that filled
        // none, or two, would fail.
        Assert.Single(new object?[] { file.text, file.bytes, file.texture, file.sound, file.csv, file.asset }.OfType<object>());
        Assert.False(file.isLoadError);
    }

    [Fact]
    public void AMissingPictureIsAnErrorAndAMissingVoiceOnlyALineInTheLog()
    {
        var picture = Load("NovraProject/Texture/BG/nowhere.png", NovelFileType.Texture);
        var voice = Load("NovraProject/Sound/Voice/nobody/hello.ogg", NovelFileType.Sound);

        // Both paths lead nowhere, yet just the picture is flagged. The voice leaves a log line,
        // which names its path without the extension.
        Assert.Equal((true, false), (picture.isLoadError, voice.isLoadError));
        Assert.Equal(
            ["加载错误:LoadResource Error : load from NovraProject/Texture/BG/nowhere.png",
                "加载错误:NovraProject/Sound/Voice/nobody/hello"],
            Host.Errors.Select(error => error.Text).Where(text => text.StartsWith("加载错误")));
        Host.Errors.Clear();
    }

    [Fact]
    public void ASecondSoundUnloadsTheFirst()
    {
        InstallPacked("NovraSound/SE/SE");
        var file = Load("NovraProject/Sound/SE/page.ogg", NovelFileType.Sound);
        var first = file.sound;

        file.LoadResource("NovraProject/Sound/SE/coin.ogg");

        // The local keeps its reference across the second load, so comparing it with null asks
        // about the sound's own state: an unloaded one counts as null.
        Assert.True(first == null && file.sound?.Name == "coin");
    }

    [Fact]
    public void TheSeparateTextureBundleIsAskedForAgainUntilItIsThere()
    {
        // This first request fails on purpose. The later one goes to the same instance, so a
        // failure must not be remembered as final.
        Assert.Null(NovraAssetBundleManager.instance.Load("can"));
        Assert.Contains(Host.Errors, error => error.Text == " novra资源错误: novraAssetBundle = null");
        Host.Errors.Clear();

        InstallPacked("NovraTexture/Event/can");
        // The picture's own bundle doubles as the separate texture bundle, since a texture named
        // "can" is all the lookup needs.
        SafeFile.Write(Local("Game/NovraTexture"), File.ReadAllBytes(Local("NovraTexture/Event/can")));

        Assert.NotNull(NovraAssetBundleManager.instance.Load("can"));
    }

    [Fact]
    public void TheBacklogKeepsEachInnerPageWithItsSpeakerAndVoice()
    {
        var page = new AdvBacklog();
        // The two marks split the text into pages "一", "" and "三", so page 2 below is "三". With no
        // line break at its end, the next speaker's text follows directly.
        var narration = new NovelLine("一<p><p>三") { EndsWithLineBreak = false };
        var voice = new AssetFileWork("Voice/aya/hello.ogg", NovelFileType.Sound);

        page.AddLog(narration, 2);
        page.AddLog(new NovelLine("やあ", new NovelCharacter("aya", "アヤ"), voice) { VoiceVolumeScale = 0.5f }, 0);

        Assert.Equal("三<sound=Voice/aya/hello>やあ</sound>\n", page.MakeLogText());
        Assert.Equal(("アヤ", true, false), (page.MainCharacterNameText, page.IsVoice, page.IsMultiVoice));
        // The narration is entry 0 and the voiced line entry 1. An unknown voice name gives -1.
        Assert.Equal(
            (1, 1, -1), (page.FindFisttVoiceFileIndex(), page.FindVoiceFileIndex(voice.Name), page.FindVoiceFileIndex("x")));
        Assert.Equal(("aya", voice, 0.5f), (page.GetCharacerLabel(1), page.GetVoiceFile(1), page.GetVoiceVolumeScale(1)));
        // Index 2 lies past the last entry and yields neutral values, with a volume scale of 1,
        // instead of throwing.
        Assert.Equal(("", null, 1), (page.GetCharacerLabel(2), page.GetVoiceFile(2), page.GetVoiceVolumeScale(2)));
    }

    private static AssetFileWork Load(string path, NovelFileType type)
    {
        var file = new AssetFileWork(path, type);
        file.LoadResource(path);
        return file;
    }
}
