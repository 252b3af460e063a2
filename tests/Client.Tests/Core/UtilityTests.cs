/*
 * Tests the helpers for files, scrambling, texts, layouts and object trees, along with the curve.
 * Each test builds its own small input, such as a few files below PathFormat or scene objects of
 * fixed size, so that the expected values can be worked out by hand.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class UtilityTests : ClientTest
{
    /// <summary>
    /// At 0.5 the four points weigh 1/8, 3/8, 3/8 and 1/8. So x is 3 + 1 = 4 and y is 3 + 3 = 6.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.5f, 4, 6)]
    [InlineData(1, 8, 0)]
    public void ACurveRunsFromItsFirstPointToItsLast(float percent, float x, float y) => Assert.Equal(
        new Vector3(x, y, 0), new BezierCurve([new(0, 0, 0), new(0, 8, 0), new(8, 8, 0), new(8, 0, 0)]).GetPoint(percent));

    /// <summary>
    /// The first byte written is the form. The versions 0 and 3 are no forms of their own and fall
    /// back to 1.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(0, 1)]
    [InlineData(3, 1)]
    public void ScramblingNamesItsFormAndComesUndone(int version, byte form)
    {
        var scrambled = FileManage.EncryptionToBytes("夜波市から、生放送。", "m_unit", version);

        Assert.Equal((form, "夜波市から、生放送。"), (scrambled[0], FileManage.DecryptionToString(scrambled, "m_unit")));
    }

    [Fact]
    public void EitherFormCanBeUndoneByName()
    {
        byte[] plain = [.. Enumerable.Range(0, 40).Select(number => (byte)number)];

        // The offset passes over the form byte at the front. In the second form the result depends
        // on the name, so another name does not give the data back.
        Assert.Equal(plain, FileManage.Decryption1(FileManage.Encryption1(plain), offset: 1));
        Assert.Equal(plain, FileManage.Decryption2(FileManage.Encryption2(plain, "a"), "a"));
        Assert.NotEqual(plain, FileManage.Decryption2(FileManage.Encryption2(plain, "a"), "b"));
    }

    [Theory]
    [InlineData(true, "a.csv c.csv")]
    [InlineData(false, "b.txt")]
    public void ATreeIsSearchedForAnEndingOrForAllOthers(bool isEndsWith, string names)
    {
        // The search goes into subfolders, and .DS_Store is left out even when all files without
        // the ending are wanted.
        foreach (var name in (string[])["a.csv", "b.txt", ".DS_Store", "deep/c.csv"])
            FileManage.AppendAllText(FileManage.PathFormat("tree/" + name), "x");
        List<string> files = [];

        FileManage.GetFilesInDirectories(FileManage.PathFormat("tree"), files, ".csv", isEndsWith);

        Assert.Equal(names.Split(' '), files.Select(Path.GetFileName));
    }

    [Fact]
    public void APictureIsReadFromItsFileAndAnEmptyFileGivesNone()
    {
        var path = FileManage.PathFormat("a.png");
        FileManage.WriteAllBytes(path, []);
        Assert.Null(FileManage.ReadTexture2D(path));

        FileManage.WriteAllBytes(path, new Texture(2, 3, () => new byte[24]).EncodePng());
        // Two by three pixels of four bytes each make 24.
        Assert.Equal(24, FileManage.ReadTexture2D(path)!.ReadPixels().Length);
    }

    [Fact]
    public void AShippedFileHasAnAddressWithoutBlanks() =>
        Assert.Matches("^file://[^ ]*/a%20b.mp4$", FileManage.StreamingPathFormat("a b.mp4"));

    [Fact]
    public void ATextOfPairsBecomesATable()
    {
        // A third part such as "more" is ignored, a missing value becomes an empty text, and the
        // separator at the end adds no pair.
        Assert.Equal(
            [new("a", "1"), new("b", "")], GameUtilTool.DecodeDirStr("a:1:more|b:", '|', ':'));
        Assert.Empty(GameUtilTool.DecodeDirStr("", '|', ':'));
    }

    [Fact]
    public void ATreeOfObjectsIsListedLevelByLevelAndReachedByPaths()
    {
        var root = new SceneObject("root");
        var leaf = new SceneObject("leaf", new SceneObject("first", root));
        _ = new SceneObject("second", root);

        // "leaf" lies below "first" but comes after "second", as a whole level is listed before
        // the next. Paths start at the root's children, so "leaf" alone is not found and throws.
        Assert.Equal(["root", "first", "second", "leaf"], GameUtilTool.getAllChildren(root).Select(found => found.Name));
        Assert.Same(leaf.Transform, GameUtilTool.AddCom<GameCoroutine>(root, "first/leaf").UIRect());
        Assert.Throws<ArgumentException>(() => GameUtilTool.AddCom<GameCoroutine>(root, "leaf"));
    }

    [Fact]
    public void ARectangleIsCopiedAndPutBack()
    {
        var original = new SceneObject("original").Transform;
        var copy = new SceneObject("copy").Transform;
        original.Pivot = Vector2.Zero;
        original.SizeDelta = new(30, 40);
        original.AnchoredPosition = new(5, 6);

        GameUtilTool.CopyRectTransform(original, copy);
        Assert.Equal(original.ScreenRect, copy.ScreenRect);

        GameUtilTool.RestObjPos(copy);
        Assert.Equal(Vector3.Zero, copy.LocalPosition);
    }

    [Fact]
    public void AGridIsHalfARowHigherThanItsRows()
    {
        var view = new SceneObject("view").Transform;
        var grid = new SceneObject("grid").Add<GridLayout>();
        view.SizeDelta = new(420, 300);
        grid.CellSize = new(90, 90);
        grid.Spacing = new(10, 10);
        for (var i = 0; i < 5; i++) _ = new SceneObject("cell", grid.Owner);

        GameUtilTool.SetScrollViewContentSize(grid, view);

        // A width of 420 holds four cells of 90 with gaps of 10, so five cells need two rows. Two
        // rows of 100 and half a row of 50 make 250.
        Assert.Equal(250, grid.Transform.SizeDelta.Y);
    }

    [Theory]
    [InlineData("夜波", "^夜波$")]
    [InlineData("夜波市から、生放送でお届けします。", @"^夜波市.{0,4}\.\.\.$")]
    public void ATextThatDoesNotFitEndsInDots(string words, string pattern)
    {
        var text = new SceneObject("text").Add<Text>();
        text.Value = words;
        // The box is eight times the font size wide. The short text fits and must stay as it is,
        // while the pattern for the long one leaves some play in where it is cut.
        text.Transform.SizeDelta = new(text.Style.Size * 8, 40);

        GameUtilTool.setTextInfo(text);

        Assert.Matches(pattern, text.Value);
    }

    [Fact]
    public void ACopyMakesItsFolderAndOverwritesNothing()
    {
        var original = FileManage.PathFormat("a b.txt");
        var copy = FileManage.PathFormat("deep/b.txt", DirectoryKind.TestFile);
        FileManage.WriteString(original, "abc");
        // A file that does not exist has an empty hash, not an exception. The folder "deep" is
        // made by the copy itself.
        Assert.Equal("", FileManage.GetFileHash(copy));

        FileManage.Copy(original, copy);

        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d", FileManage.GetFileHash(FileManage.GetFileInfo(copy)));
        Assert.Throws<IOException>(() => FileManage.Copy(original, copy));
    }

    [Fact]
    public void OnlyWholeNumberFieldsAreFilledFromADictionary()
    {
        // "name" is a string field and keeps its initial value, and "other" has no field and is
        // passed over.
        var made = GameUtilTool.DesObjFromDir<Sample>(new JsonObject { ["count"] = 7, ["name"] = "x", ["other"] = 1 });

        Assert.Equal((7, "kept"), (made.count, made.name));
    }

    private sealed class Sample
    {
        public int count = -1;
        public string name = "kept";
    }
}
