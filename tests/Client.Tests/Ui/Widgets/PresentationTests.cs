/*
 * Plays unit effects on the game's own tables and packed effects, and checks how they end, how
 * they are skipped and where battle points land on the canvas. An effect is given its id first and
 * needs a frame before effectGO can be used. Show exposes the skip permission of UnitEffectBase
 * and counts the skips, so tests can tell taps that had an effect from those that did not.
 */
namespace Yorunami.Client.Tests;

public class PresentationTests : WidgetTest
{
    private const int Recovery = 10036;

    public PresentationTests()
    {
        BattleSetUp.LoadTables();
        InstallPacked("Effects/Screens", "Effects/Battle", "Units/UM_minamo");
    }

    [Fact]
    public void TheRecoveryEffectIgnoresTapsAndCallsBackOnceAtItsEnd()
    {
        var recovery = Root.Add<HPRecoveryEffect>();
        var calls = 0;
        recovery.callBackFun = () => calls++;
        Tap(Vector2.One);
        var effect = recovery.effectGO;
        Assert.True(effect != null && effect.GetInTree<IpadCamera>() != null);
        Host.Run(recovery.mEffectData!.lifeTime + 1);
        // Both references were set before, so being equal to null means that the component and its
        // effect have been destroyed. The extra second would also reveal a second callback.
        Assert.True(calls == 1 && recovery == null && effect == null);
    }

    [Fact]
    public void SkippingToTheEndLeavesAClipOnItsLastFrame()
    {
        const string Growing = """<Object><Clip name="grow" loop="false"><Track scale="0: 1, 9: 3"/></Clip></Object>""";
        var show = Root.Add<Show>();
        show.SetEffectId(Recovery);
        Host.Step();
        // The clip is put into the running effect by hand. It grows from scale 1 to 3 over nine
        // frames, so 3 after the skip is its last key.
        var part = new Template("test.xml", Growing).Copy(show.effectGO);
        Host.StepFrames(2);

        show.GotoEnd();
        Host.StepFrames(5);

        Assert.Equal(3, part.Transform.LocalScale.X);
    }

    [Fact]
    public void ASeriesGivesEachEffectItsWholeLifetimeAndOneSkipForEachPermission()
    {
        var show = Root.Add<Show>();
        show.SetEffectId(Recovery);
        show.SetUnitStructureList(MasterDataManage.Require<MUnit>(BattleSetUp.Minamo).structureData!);
        Host.Run(1);
        show.MultipleGachaNextInit();
        show.ShowUnit();
        show.PlayAnimation();
        var model = show.unit3DModel!;
        Assert.Equal(("UnitSlot", "Magic"), (model.Owner.Parent!.Name, model.Figure.Animator.CurrentState));
        // Together with the second already spent on the first effect, this would exceed the
        // lifetime. The series is still alive below because the time starts anew with the next
        // effect.
        Host.Run(show.mEffectData!.lifeTime - 0.3);

        // This tap comes before the permission and must not skip. Of the two taps after AllowSkip
        // the first uses the permission up, which leaves a count of 1.
        Tap(Vector2.One);
        show.AllowSkip();
        Tap(Vector2.One);
        Tap(Vector2.One);
        Assert.True(show != null && show.Skips == 1);
        Assert.Single(Camera.All);
    }

    [Fact]
    public void BattlePointsLandOnTheCanvasAndOutsideABattleAtZero()
    {
        var point = new Vector3(1, 0.5f, 10);
        // No camera exists yet, which is what counts as outside a battle here.
        Assert.Equal(Vector2.Zero, WorldToScreen.BattleWorldToUIWorldPoint(point));
        var onScreen = new SceneObject("camera").Add<Camera>().WorldToScreen(point).AsVector2();
        var mark = new SceneObject("mark", Root).Transform;
        mark.Position = new Vector3(WorldToScreen.BattleWorldToUIWorldPoint(point), 0);
        // The canvas point is checked through the screen: a mark placed there must appear where
        // the camera itself projects the battle point.
        Assert.True(Vector2.Distance(onScreen, mark.ScreenRect.Centre) < 0.01f);
        Assert.True(Vector2.Distance(mark.AnchoredPosition, WorldToScreen.BattleWorldToUIPoint(point, Vector2.One)) < 0.01f);
    }

    private sealed class Show : UnitEffectBase
    {
        public int Skips { get; private set; }

        public void AllowSkip() => isSkip = true;

        /// <summary>
        /// Replaces the skip of the base with a count, so the series goes on and further taps can
        /// be tried.
        /// </summary>
        protected override void CheckSkip() => Skips++;
    }
}
