using System.Numerics;
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

public sealed class UtilityTests : ClientTest
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.5f, 4, 6)]
    [InlineData(1, 8, 0)]
    public void ACurveRunsFromItsFirstPointToItsLast(float percent, float x, float y) => Assert.Equal(
        new Vector3(x, y, 0), new BezierCurve([new(0, 0, 0), new(0, 8, 0), new(8, 8, 0), new(8, 0, 0)]).GetPoint(percent));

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
    public void ACopyMakesItsFolderAndOverwritesNothing()
    {
        var (original, copy) = (FileManage.PathFormat("a b.txt"), FileManage.PathFormat("deep/b.txt", DirectoryKind.TestFile));
        FileManage.WriteString(original, "abc");
        Assert.Equal("", FileManage.GetFileHash(copy));

        FileManage.Copy(original, copy);

        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d", FileManage.GetFileHash(FileManage.GetFileInfo(copy)));
        Assert.Throws<IOException>(() => FileManage.Copy(original, copy));
    }

    [Fact]
    public void OnlyWholeNumberFieldsAreFilledFromADictionary()
    {
        var made = GameUtilTool.DesObjFromDir<Sample>(new JsonObject { ["count"] = 7, ["name"] = "x", ["other"] = 1 });

        Assert.Equal((7, "kept"), (made.count, made.name));
    }

    private sealed class Sample
    {
        public int count = -1;
        public string name = "kept";
    }
}
