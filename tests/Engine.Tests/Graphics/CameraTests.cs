/*
 * Checks the camera's conversions, the order in which cameras, layers and canvases draw, and which
 * collider a ray or a press reaches. Sketches write their names into the Diary when they are drawn
 * and listeners write the presses they hear, so most tests build a small scene, let the host draw
 * or step, and compare the entries.
 */
namespace Yorunami.Engine.Tests;

public sealed class CameraTests : HostTest
{
    [Theory]
    [InlineData(true, 668, 620)]
    [InlineData(false, 648, 600)]
    public void WorldAndScreenPointsAgree(bool orthographic, float x, float y)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Orthographic = orthographic;
        camera.FieldOfView = 90;
        camera.LensShift = new Vector2(0, 200);
        camera.Transform.LocalAngles = new Vector3(0, 90, 0);
        camera.Transform.LocalScale = new Vector3(3);
        // Turned by 90 degrees, the camera sees this point 4 ahead, 1 to the right and 1 up. In
        // perspective, 90 degrees make 1 / 4 of the half height 320, which is 80: from the middle
        // (568, 320) with the shift of 200 that gives (648, 600). The orthographic view has 100
        // pixels to a unit, hence (668, 620). The camera's scale of 3 must not count.
        var point = new Vector3(4, 1, -1);

        var onScreen = camera.WorldToScreen(point);

        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, 4), onScreen), 0.01);
        Assert.Equal(0, Vector3.Distance(point, camera.ScreenToWorld(onScreen)), 0.001);
    }

    [Fact]
    public void CamerasDrawByDepthAndTheirLayersByOrderThenFromFarToNear()
    {
        AddCamera(depth: 2, layers: 1 << 3);
        AddCamera(depth: 0, layers: 1);
        AddSketch("effect", z: 9).Owner.Layer = 3;
        AddSketch("bar", z: 9).SortingOrder = 1;
        AddSketch("near", z: 1);
        // A renderer that throws costs only its own drawing: "near", which comes after it, still
        // appears, and one error is reported.
        AddSketch("broken", z: 2).Strokes = _ => throw new InvalidOperationException();
        AddSketch("far", z: 5);
        AddSketch("hidden", z: 5).Enabled = false;

        Host.TakePicture();

        // The camera with depth 0 comes first, though it was added last. In its layer the sorting
        // order outweighs distance, so "bar" follows "near" despite lying farther away. "effect"
        // waits for the second camera.
        Saw("far", "near", "bar", "effect");
        Assert.Contains("broken", Assert.Single(Host.Errors).Text);
    }

    [Fact]
    public void ARayFindsTheNearestLivingCollider()
    {
        var ray = AddCamera().RayThrough(Screen.Size / 2);
        var far = AddBox(new Vector3(0, 0, 5000));
        // The ray runs along the middle, which this box misses by a little until its scale is
        // doubled. Then it hides the far box.
        var near = AddBox(new Vector3(0.9f, 0, 5));
        AddBox(new Vector3(0, 0, -3));
        Assert.Same(far, Picking.Cast(ray));

        near.Transform.LocalScale = new Vector3(2);
        Assert.Same(near, Picking.Cast(ray));

        // No frame runs between this and the cast, so a box must stop counting as soon as Destroy
        // is called, and likewise when it is switched off.
        near.Destroy();
        far.SetActive(false);
        Assert.Null(Picking.Cast(ray));
    }

    [Fact]
    public void TheMainCanvasLiesBetweenTheCamerasAndDrawsItsOwnRenderers()
    {
        AddCamera(depth: 2, layers: 1 << 3);
        AddCamera(depth: 0, layers: 1);
        var overlay = new SceneObject("overlay").Add<Canvas>();
        overlay.IsOverlay = true;
        AddSketch("dialog", z: 1).Owner.SetParent(overlay.Owner);
        AddSketch("effect", z: 1).Owner.Layer = 3;
        AddSketch("portrait", z: 1).Owner.SetParent(new SceneObject("main").Add<Canvas>().Owner);
        AddSketch("stage", z: 1);

        Host.TakePicture();

        // The overlay is created first and still drawn last. Each name appears once, so a renderer
        // below a canvas is not drawn by the cameras as well.
        Saw("stage", "portrait", "effect", "dialog");
    }

    [Fact]
    public void AColliderHearsThePressesThatDoNotBeginOnTheUi()
    {
        AddCamera();
        AddBox(new Vector3(0, 0, 5)).Add<Listener>().Diary = Diary;
        InputFeed.MovePointer(Screen.Size / 2);
        InputFeed.Press();
        Host.StepFrames(2);
        Saw("down");

        // The pointer leaves the box before the release, yet the collider that heard the press
        // must hear its end too.
        InputFeed.MovePointer(Vector2.Zero);
        InputFeed.Release();
        Host.StepFrames(2);
        Saw("up");

        // A touch area now covers the whole canvas and takes the tap, so the box behind it hears
        // neither press nor release.
        new SceneObject("cover", new SceneObject("canvas").Add<Canvas>().Owner).Add<TouchArea>().Transform.FillParent();
        InputFeed.Tap(Screen.Size / 2);
        Host.StepFrames(3);
        Saw();
    }

    /// <summary>
    /// With ~0 all 32 layer bits are set, so a camera sees every layer unless a test narrows it.
    /// </summary>
    private static Camera AddCamera(float depth = 0, int layers = ~0)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Depth = depth;
        camera.Layers = layers;
        camera.IsMain = true;
        return camera;
    }

    private static SceneObject AddBox(Vector3 position)
    {
        var box = new SceneObject("box").Add<BoxCollider>().Owner;
        box.Transform.Position = position;
        return box;
    }

    private Sketch AddSketch(string name, float z)
    {
        var sketch = new SceneObject(name).Add<Sketch>();
        sketch.Transform.Position = new Vector3(0, 0, z);
        sketch.Strokes = _ => Diary.Add(name);
        return sketch;
    }

    private sealed class Listener : Component, IMouseHandler
    {
        /// <summary>
        /// The test puts its own Diary here, so that Saw finds the entries.
        /// </summary>
        public List<string> Diary = [];

        public void OnMouseDown() => Diary.Add("down");

        public void OnMouseUp() => Diary.Add("up");
    }
}
