/*
 * Checks how figures are posed, animated, lit and drawn, mostly with the packed art of the game. A
 * test makes a figure with NewFigure, plays or keeps a clip on its animator, and advances time
 * through the host. It then reads named points of the body, the vertices caught by a PointPainter,
 * or the Diary, in which clip events and callbacks are written down in the order they come.
 */
namespace Yorunami.Engine.Tests;

public sealed class FigureTests : StageTest
{
    [Theory]
    [InlineData("minamo", "Attack", 0.36f, "fist", 1, 0.63f)]
    [InlineData("minamo", "Attack", 0.36f, "fist", -1, -0.63f)]
    [InlineData("kaji", "Attack", 0.36f, "hand", 1, 0.63f)]
    [InlineData("homura", "Attack2", 0.45f, "toe", 1, 0.59f)]
    public void ABlowLandsWhereTheTargetStands(string name, string clip, float time, string point, int facing, float ahead)
    {
        var figure = NewFigure(name, facing);
        figure.Animator.Play(clip);
        // The pose is taken at the very moment of the blow without running the host. Turning the
        // figure round only changes the sign: the fist at 0.63 lies at -0.63 with facing -1, at
        // the same height.
        figure.Animator.Sample(clip, time);

        Assert.Equal(ahead, figure.Point(point).X, tolerance: 0.02f);
        Assert.Equal(0.45f, figure.Point(point).Y, tolerance: 0.04f);
    }

    [Fact]
    public void AFigureWithAHabitThatTheRigDoesNotKnowMovesAsAllDo()
    {
        var rig = Resources.BuiltIn<Rig>("Figures/rig")!;
        // The rig has no variant called "tomorrow's", so ClipsFor must fall back to its own
        // "Attack" and report one error that names the unknown habit.
        var clips = rig.ClipsFor(new Manner([], new() { ["Attack"] = "tomorrow's" }));

        Assert.Equal(rig.FindClip("Attack")!.Length, clips["Attack"].Length);
        Assert.Contains("tomorrow's", Assert.Single(Host.Errors).Text);
    }

    [Fact]
    public void AClipRaisesItsEventsOnceAndGivesWayToTheRestingOne()
    {
        var animator = NewFigure("minamo").Animator;
        animator.RestState = "Idle";
        animator.Happened += Diary.Add;
        // Events and the callback write to the same Diary, so the check also proves that
        // "finished" comes after "end". Three seconds leave time for the clip to end and for the
        // resting clip to take over.
        animator.Play("Attack", Note("finished"));
        Host.Run(3);

        Saw("swing", "hit", "end", "finished");
        Assert.Equal("Idle", animator.CurrentState);
    }

    [Fact]
    public void AFigureThatIsShownAgainBeginsWithItsRestingClip()
    {
        var figure = NewFigure("minamo");
        figure.Animator.RestState = "Win";
        figure.Owner.SetActive(false);
        // Nothing is played by hand and the host doesn't run, so the state can only come from
        // RestState at the moment the figure is switched on.
        figure.Owner.SetActive(true);

        Assert.Equal("Win", figure.Animator.CurrentState);
    }

    [Fact]
    public void WhoWaitsIsCalledOnceForALoopAndForAClipCutShort()
    {
        var animator = NewFigure("minamo").Animator;
        // Keep repeats the clip, but its callback belongs to the first pass only: one entry after
        // four seconds, with "Win" still the current state.
        animator.Keep("Win", Note("first pass"));
        Host.Run(4);
        Saw("first pass");
        Assert.Equal("Win", animator.CurrentState);

        animator.Play("Magic", Note("cut short"));
        // The second Play replaces "Magic" before it has run at all. Its callback must come
        // nevertheless, or whoever waits for the clip would wait for ever. The name "Onattacked"
        // leads to the state "Hit".
        animator.Play("Onattacked");
        Assert.Equal("Hit", animator.CurrentState);
        Host.Run(3);
        Saw("cut short");
    }

    [Fact]
    public void StandingStillDelaysTheBlow()
    {
        var animator = NewFigure("minamo").Animator;
        animator.Happened += Diary.Add;
        animator.Play("Attack");
        animator.StandStill(0.3f);
        // With 0.3 seconds of standing still, 0.55 seconds of host time are only 0.25 of the clip,
        // too early for any event. The next 0.15 bring the clip to 0.4, past the swing and the
        // hit.
        Host.Run(0.55);
        Saw();
        Host.Run(0.15);
        Saw("swing", "hit");
    }

    [Theory]
    [InlineData("crossing-dark", "Skill", 0.75f)]
    [InlineData("crossing-dark", "Die", 0.75f)]
    [InlineData("akari", "Skill", 0.3f)]
    [InlineData("akari", "Die", 0.7f)]
    [InlineData("akari", "Revive", 0.7f)]
    public void NoClipThinsAFigureToALine(string name, string clip, float leastShare)
    {
        var figure = NewFigure(name);
        // The size at rest is taken before the clip starts, since each later frame is judged as a
        // share of it. Width and height are compared apart, so that neither may shrink to a line
        // while the other stays large.
        var standing = Extent();

        figure.Animator.Play(clip);

        for (var frame = 0; frame < 150; frame++)
        {
            Host.Step();
            var share = Extent() / standing;
            Assert.True(Math.Min(share.X, share.Y) > leastShare, $"{share} in frame {frame}");
        }

        // The largest and the smallest coordinates of all drawn points give the corners of the box
        // round the figure, and their difference its size.
        Vector2 Extent() => Drawn(figure).Aggregate(Vector2.Max) - Drawn(figure).Aggregate(Vector2.Min);
    }

    [Theory]
    [InlineData("misaki")]
    [InlineData("minamo")]
    public void TheCrownIsWhereTheFigureEnds(string name)
    {
        const float RimMargin = 4;
        var figure = NewFigure(name);
        Host.Step();
        // The crown goes through the same projection as the drawn vertices, so both are on one
        // scale. With the margin and the tolerance of 4 each, the highest vertex may lie from 0 to
        // 8 above the crown.
        var crown = Camera.Projection.For(Matrix4x4.Identity).Project(figure.Point("crown"), default, 0).Position.Y;
        Assert.Equal(Drawn(figure).Max(point => point.Y), crown + RimMargin, tolerance: 4);
    }

    [Theory]
    [InlineData("cone-fire", false)]
    [InlineData("heron-dark", true)]
    public void OnlyCreaturesInProfileTurnRound(string name, bool turnsRound)
    {
        var right = NewFigure(name, facing: 1).Point("hand").X;
        var left = NewFigure(name, facing: -1).Point("hand").X;
        Assert.True(right > 0);
        // A creature seen from the front keeps its hand on the right with either facing. Only one
        // in profile moves it to the negative side.
        Assert.Equal(turnsRound, left < 0);
    }

    /// <summary>
    /// Tests that the pivot of the part "eye" lies in its middle. A blink closes the part towards its pivot. If the part held a
    /// mouth too, its middle would lie lower, and the mouth would close with the eyes.
    /// </summary>
    [Theory]
    [InlineData("otama-fire"), InlineData("ashidashi-water"), InlineData("gamaguchi-wind"), InlineData("daruma-fire")]
    public void ACollectedCreatureBlinksWithNothingButItsEyes(string name)
    {
        var sheet = NewFigure(name).Art!.Sheet;
        var eyes = sheet.Pieces["eye"].Bounds;
        var pivot = sheet.Creature!.Parts.Single(part => part.Name == "eye").Pivot;

        // Bounds has its origin at an edge, so half the height is added to reach the middle. The
        // two may differ by 8 units of the sheet.
        Assert.Equal(pivot.Y, eyes.Y + eyes.Height / 2, tolerance: 8);
    }

    [Theory]
    [InlineData("minamo-awakened")]
    [InlineData("akari")]
    [InlineData("noodle-fire")]
    public void EveryClipStaysOnTheScreenWithoutAllocating(string name)
    {
        var figure = NewFigure(name);
        var painter = new PointPainter();
        figure.Draw(painter, Camera.Projection, 1);
        foreach (var clip in figure.Animator.States)
        {
            figure.Animator.Keep(clip.Name);
            for (var time = 0f; time < clip.Length; time += 0.1f)
            {
                // Without this, points of earlier frames would be checked again and the message
                // would name the wrong time.
                painter.Points.Clear();
                Host.Step(0.1);
                figure.Draw(painter, Camera.Projection, 1);
                Assert.All(painter.Points, point => Assert.True(Screen.Rect.Contains(point), $"{clip} at {time}: {point}"));
            }
        }

        painter.Points.Clear();
        // By now every clip has been drawn, so what is made on first use exists already. Clearing
        // the list keeps its capacity, so adding points again needs no memory. The two readings
        // must be equal to the byte, and they count this thread only.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Step();
        figure.Draw(painter, Camera.Projection, 1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void EachSideOfAFigureTakesTheColourOfTheLampsThere(int facing)
    {
        var figure = NewFigure("suou", facing);
        // Without a shadow the outermost vertices belong to the body, and these are the ones
        // compared below.
        figure.Shadow = 0;
        var light = new PlaceLight(Color.FromRgb(0xFF0000), Color.FromRgb(0x0000FF));
        var painter = new PointPainter { Light = light, Colors = [] };
        figure.Draw(painter, Camera.Projection, 1);

        // PointPainter adds a point and a colour for each vertex, so the two lists pair up by
        // index. Sorting by X then puts the side lit red first and the side lit blue last,
        // whichever way the figure faces.
        var fromLeftToRight = painter.Points.Zip(painter.Colors).OrderBy(vertex => vertex.First.X).ToList();
        var left = fromLeftToRight[0].Second;
        var right = fromLeftToRight[^1].Second;
        Assert.True(Red(left) > Blue(left));
        Assert.True(Red(right) < Blue(right));

        static uint Red(uint color) => color & 255;
        // A packed colour holds red in its lowest byte and blue in the third: 0xFF0000FF gives red
        // 255 and blue 0.
        static uint Blue(uint color) => color >> 16 & 255;
    }

    [Theory]
    [InlineData("Rest")]
    [InlineData("Win")]
    public void NoTwoUnitsHoldThemselvesAlike(string clip)
    {
        var units = PackedUnits().Select(name => NewFigure(name)).ToList();
        Host.Step();
        foreach (var unit in units) unit.Animator.Play(clip);
        Host.Run(0.3);

        var bodies = units.ConvertAll(unit =>
            (unit.Owner.Name, Places: Array.ConvertAll(["hand", "fist", "toe", "head"], point => unit.Point(point))));
        foreach (var (index, one) in bodies.Index())
        {
            // Skipping the units up to and including this one compares each pair once: with three
            // units 0-1, 0-2 and 1-2.
            foreach (var other in bodies.Skip(index + 1))
            {
                // The distances of hand, fist, toe and head are added up, so two units may share
                // some of these places as long as the others set them apart.
                var difference = one.Places.Zip(other.Places, Vector3.Distance).Sum();
                Assert.True(difference > 0.1f, $"{one.Name} and {other.Name} differ by {difference}");
            }
        }
    }

    [Fact]
    public void ThePixelsGoWithTheLastFigureThatShowsThem()
    {
        var first = NewFigure("minamo");
        // The copy shows the same art at the same size and must share the texture. Destroying the
        // first figure may not release it while the second one lives; destroying the second must.
        var second = first.Owner.Copy().Get<Figure>()!;
        var texture = first.AtlasFor(1)!.Texture;

        first.Owner.DestroyNow();
        Assert.Same(texture, second.AtlasFor(1)!.Texture);
        second.Owner.DestroyNow();
        Assert.False(EngineObject.IsAlive(texture));
    }

    [WindowFact]
    public void AFigureInSightStaysThereWhileItsNextSizeIsPainted()
    {
        _ = new HostWindow(new WindowOptions(nameof(FigureTests)) { HasSound = false });
        var figure = NewFigure("minamo");
        // This draws the figure once at the small size, so there is something to show when larger
        // pixels are asked for. From then on they may come late, and neither the doubled window
        // scale nor the tripled figure may leave a frame empty.
        Assert.NotEmpty(Drawn(figure));
        figure.MayComeLate = true;

        Assert.NotEmpty(Drawn(figure, windowScale: 2));
        figure.Transform.LocalScale = new Vector3(3);
        Assert.NotEmpty(Drawn(figure, windowScale: 2));
    }
}
