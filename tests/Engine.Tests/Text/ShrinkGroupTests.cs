/*
 * Checks that labels of equal size in one group shrink to the size that the longest needs.
 */
namespace Yorunami.Engine.Tests;

public class ShrinkGroupTests : CanvasTest
{
    [Fact]
    public void NeighboursOfOneSizeShrinkTogetherAndGrowBack()
    {
        var row = Box("row").Add<ShrinkGroup>().Owner;
        var longest = Label(row, "一二三四五六七八九十", 20);
        var neighbour = Label(row, "一", 20);
        var heading = Label(row, "一", 24);
        var apart = Label(Box("inner", parent: row).Add<ShrinkGroup>().Owner, "一", 20);

        Host.Step();
        // Ten characters need half of size 20, and the short neighbour follows. The heading
        // differs in size and the last label has a nearer group of its own, so both keep theirs.
        Assert.Equal([10, 10, 24, 20], [longest.ShownSize, neighbour.ShownSize, heading.ShownSize, apart.ShownSize]);

        longest.Owner.SetActive(false);
        Host.Step();
        // A hidden label no longer counts, so the group must measure anew.
        Assert.Equal(20, neighbour.ShownSize);
    }

    private Text Label(SceneObject parent, string value, float size)
    {
        var text = Box("label", parent: parent).Add<Text>();
        text.Value = value;
        text.Style = new TextStyle { Size = size, ShrinkToFit = true };
        return text;
    }
}
