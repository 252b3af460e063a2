/*
 * Tries the small components of three developers' scenes: the orbiting camera, a figure made of
 * others' pieces, input and loading probes, reused shots and a path that can be paused. The
 * journeys do not depend on each other, but within one the order matters, since later checks build
 * on the state that earlier steps left.
 */
namespace Yorunami.Play.Tests;

/// <summary>The developers' scenes "components", "shots" and "camera", in which small components are tried out.</summary>
public sealed class TrialSceneJourneys
{
    [Fact]
    public void TheCameraTurnsOnlyWithTheRightButtonAndTheWheelBringsItNearer() => Journey.Play(game =>
    {
        game.StartAt("tool-components");
        var orbit = game.Find<MouseOrbit>()!;
        var watcher = game.Find<LookAt>()!;
        InputFeed.MovePointer(new Vector2(600, 300));
        // Without the right button the pointer turns nothing, while the wheel still works and
        // stops at zoomMin.
        InputFeed.Scroll(100);
        game.Wait(3);
        Assert.Equal(Vector3.Zero, orbit.Transform.LocalAngles);
        Assert.Equal(orbit.zoomMin, Vector3.Distance(orbit.position, orbit.target!.Transform.Position), tolerance: 0.01f);

        InputFeed.HoldRightButton(true);
        // The button needs a frame of its own, so that the movement is counted from (600, 300).
        // The 100 to the side then give 40 degrees, and the 300 of height run into yMaxLimit.
        game.Host.Step();
        InputFeed.MovePointer(new Vector2(700, 0));
        game.Host.StepFrames(2);
        Assert.Equal(new Vector3(orbit.yMaxLimit, 40, 0), orbit.Transform.LocalAngles);
        var facing = watcher.Transform.ToWorld(Vector3.UnitZ) - watcher.Transform.Position;
        // A dot product of 1 between two unit vectors means that the watcher faces the camera
        // exactly.
        Assert.Equal(1, Vector3.Dot(facing, Vector3.Normalize(orbit.position - watcher.Transform.Position)), tolerance: 0.001f);
        // A full turn is added before the limits apply: -400 becomes -40, not -90.
        Assert.Equal(-40, MouseOrbit.ClampAngle(-400, -90, 90));
    });

    [Fact]
    public void AFigureWearsThePiecesOfOthersAndABoneThatItLacksIsLeftOut() => Journey.Play(game =>
    {
        game.OpenTool("components");
        var model = game.WaitFor<RestructuringModel>();
        var own = model.target.Get<Figure>()!.Art!.Sheet;
        // Both the figure's own sheet and the loss of the hand must come before the next frame,
        // after which the pieces are exchanged. The missing bone is then left out, and chest alone
        // remains in the list checked below.
        model.target.Find("hand")!.Destroy();
        game.Host.Step();

        var worn = model.target.Get<Figure>()!.Art!.Sheet;
        var hair = model.source.Find("Object001?suzuna")!.Get<Figure>()!.Art!.Sheet;
        Assert.Same(hair.Pieces["hair-front"], worn.Pieces["hair-front"]);
        Assert.Same(hair.Hero!.Hair, worn.Hero!.Hair);
        Assert.Same(own.Pieces["head"], worn.Pieces["head"]);
        Assert.NotSame(own.Pieces["foot"], worn.Pieces["foot"]);
        Assert.Equal([model.target.Find("chest")!], model.targetSmr["Object002"].bones);
    });

    [Fact]
    public void TheProbesAnswerInTheLog() => Journey.Play(game =>
    {
        game.OpenTool("components");
        game.WaitForText("Error: gacha_unit");
        game.WaitForText("Error: watcher/gacha_unit");
        game.Drag("pad", new Vector2(40, 0));
        // A drag may report OnDrag several times. Distinct keeps the first of each, in the order
        // in which they came.
        Assert.Equal(["OnPointerDown", "OnDrag", "OnPointerUp"], game.Host.Log.Select(entry => entry.Text)
            .Where(text => text.StartsWith("On")).Distinct());

        game.Tap("=test");
        Assert.Null(SceneObject.FindActive("victim"));
        // Counted before the export, to show that the export leaves no additional bundle open.
        var open = Bundle.OpenCount;
        game.Tap("=ExportP");
        Assert.True(SceneObject.FindActive("loaded/testa(Clone)")!.Get<Image>()!.Sprite != null);
        Assert.Equal(open, Bundle.OpenCount);
        game.Tap("phases");
        game.WaitForText("OnFixedStep\nLog: OnFrame\nLog: OnLateFrame");

        var servers = ServerIpConfig.GetInstance();
        servers.ServerConfig["中国Kelvoサーバー"] = "127.0.0.2";
        servers.ChooseIp("中国Kelvoサーバー");
        Assert.Equal("127.0.0.2", servers.Ip);
        // An empty name falls back to the Japanese server.
        servers.ChooseIp("");
        Assert.Equal(servers.ServerConfig["日本サーバー"], servers.Ip);
    });

    [Fact]
    public void TheSameShotIsUsedAgainAndKeepsHomingOnceSwitched() => Journey.Play(game =>
    {
        game.StartAt("tool-shots");
        var test = TilmarchTest.Inst!;
        var shot = test.currentGo!;
        Assert.True(shot.Transform.Position.X > test.current.Transform.Position.X);
        game.WaitForText("effectSettings_EffectDeactivated");
        Assert.Equal((false, test.current.Transform.Position), (shot.IsActive, shot.Transform.Position));

        // Homing is switched on for the first shot and off before the second. The same object is
        // used again, and its own settings stay homing although the switch of the test is off.
        foreach (var control in new[] { "homing", "shootBtn", "homing", "shootBtn" }) game.Tap(control);
        Assert.Same(shot, test.currentGo);
        Assert.True(shot.IsActive && test.effectSettings.IsHomingMove && !test.isHomingMove);
        Assert.NotNull(game.Find<TilmarchTestShader>()!.skinnedMeshRenderer);

        game.Tap("=TestFrame");
        game.Wait(2);
        Assert.Equal(50, game.Host.Log.Count(entry => entry.Text.StartsWith("A1:")));

        // The routine fills a dictionary with a million entries, and waits for a frame 100 times on the way.
        Assert.Equal(100, test.InitDictionarya().Count(_ => test.tempa.Count % 10_000 == 1));
        Assert.Equal(1_000_000, test.tempa.Count);
    });

    [Fact]
    public void TheCameraMovesThePathPausesAndGoesOnAndTheProbeFindsItsPoint() => Journey.Play(game =>
    {
        game.StartAt("tool-camera");
        var path = game.Find<ValueTweenTest>()!;
        var probe = game.Find<Test>()!;
        var ends = 0;
        path.callBack = () => ends++;
        Assert.Equal(0, Vector2.Distance(new Vector2(585.9f, 115.5f), probe.rectTransform!.ScreenRect.Centre), tolerance: 0.01f);

        game.Tap("=Pause");
        var place = path.target.Position;
        // Longer than the 1.1 seconds that a run needs below, so an unmoved target and no callback
        // show that the pause holds.
        game.Wait(2);
        Assert.Equal((place, 0), (path.target.Position, ends));
        Assert.True(place.Y > 0);
        // The totals add up over the steps. The first Play finishes the paused run, the second
        // finds it finished and adds nothing, RePlay runs it once more, and Stop leaves the target
        // at the last point without another callback.
        foreach (var (control, total) in new[] { ("=Play", 1), ("=Play", 1), ("=RePlay", 2), ("=Stop", 2) })
        {
            game.Tap(control);
            game.Wait(1.1);
            Assert.Equal((path.posAry[^1], total), (path.target.Position, ends));
        }

        game.Tap("=Step2");
        game.Wait(2.2);
        Assert.Equal(new Vector3(-0.04f, 0.16f, -0.36f), Camera.Main!.Transform.LocalPosition);
        game.Tap("=ClickEvent");
        Assert.True(game.Shows("Warning: 255"));
        Assert.StartsWith("110101", TestFile.GetBattleData());
    });
}
