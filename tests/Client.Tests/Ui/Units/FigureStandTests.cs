/*
 * Measures where the heads of the figures end up on a stand that shows them to the waist. Both
 * tests put one stand of height 690 into the scene, show the figure of each distinct structure
 * path in turn, let the host run and convert the head's position into the stand's own coordinates,
 * where X is 0 in the middle. Offenders are collected by name and distance, so one failing run
 * lists them together.
 */
namespace Yorunami.Client.Tests;

public sealed class FigureStandTests : DrawnTest
{
    [Fact]
    public void AFigureSeenToTheWaistRestsWithItsHeadInTheMiddle()
    {
        var stand = SceneConstant.UIContainer.Add<FigureStand>();
        stand.IsBust = true;
        stand.Height = 690;
        List<string> besideMiddle = [];
        // Units that share a structure path share a figure, so the first of them stands for the
        // rest and gives its name to the report.
        foreach (var unit in MasterDataManage.All<MUnit>().DistinctBy(unit => unit.structureData?.path))
        {
            stand.Show(null); // Otherwise the last figure stays until this one has been painted.
            stand.Show(unit.structureData);
            Host.Run(0.1);
            var figure = stand.Owner.GetInTree<Figure>()!;
            figure.Animator.Rest(); // A figure that has just appeared may be in the middle of a gesture.
            Host.Run(0.5);
            // Sampling the rest state at time 0 measures the same pose on each run, not whichever
            // moment of the animation the clock has reached.
            figure.Animator.Sample(figure.Animator.RestState, 0);
            var distance = Math.Abs(stand.Transform.ToLocal(figure.Point("head")).X); // Elastic creatures still swing by 10.
            if (distance > 15) besideMiddle.Add($"{unit.name} {distance:0}");
        }
        Assert.Empty(besideMiddle);
    }

    [Fact]
    public void AFigureSeenToTheWaistKeepsItsFaceOnTheScreenHoweverItCheers()
    {
        var stand = SceneConstant.UIContainer.Add<FigureStand>();
        stand.IsBust = true;
        stand.Height = 690;
        List<string> outside = [];
        foreach (var unit in MasterDataManage.All<MUnit>().DistinctBy(unit => unit.structureData?.path))
        {
            stand.Show(unit.structureData);
            stand.Play(FigureStates.Win);
            var widest = 0f;
            // Thirty samples 0.1 seconds apart follow the cheer for three seconds, and the widest
            // swing to either side counts.
            for (var i = 0; i < 30; i++)
            {
                Host.Run(0.1);
                // The figure is looked up anew for each sample, because the previous unit's figure
                // can still be in the tree until the new one is painted.
                var head = stand.Owner.GetInTree<Figure>()!.Point("head");
                widest = Math.Max(widest, Math.Abs(stand.Transform.ToLocal(head).X));
            }
            if (widest > 31) outside.Add($"{unit.name} {widest:0}");
        }
        Assert.Empty(outside);
    }
}
