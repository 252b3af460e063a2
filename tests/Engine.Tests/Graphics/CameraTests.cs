namespace Yorunami.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> drawn = [];

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(true, 668, 620)]
    [InlineData(false, 648, 600)]
    public void WorldAndScreenPointsAgree(bool orthographic, float x, float y)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Orthographic, camera.FieldOfView, camera.LensShift) = (orthographic, 90, new Vector2(0, 200));
        (camera.Transform.LocalAngles, camera.Transform.LocalScale) = (new Vector3(0, 90, 0), new Vector3(3));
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
        AddSketch("broken", z: 2).Strokes = _ => throw new InvalidOperationException();
        AddSketch("far", z: 5);
        AddSketch("hidden", z: 5).Enabled = false;

        host.TakePicture();

        Assert.Equal(["far", "near", "bar", "effect"], drawn);
        Assert.Contains("broken", Assert.Single(host.Errors).Text);
    }

    [Fact]
    public void ARayFindsTheNearestLivingCollider()
    {
        var ray = AddCamera().RayThrough(Screen.Size / 2);
        var (far, near) = (AddBox(new Vector3(0, 0, 5000)), AddBox(new Vector3(0.9f, 0, 5)));
        AddBox(new Vector3(0, 0, -3));
        Assert.Same(far, Picking.Cast(ray));

        near.Transform.LocalScale = new Vector3(2);
        Assert.Same(near, Picking.Cast(ray));

        near.Destroy();
        far.SetActive(false);
        Assert.Null(Picking.Cast(ray));
    }

    private static Camera AddCamera(float depth = 0, int layers = ~0)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Depth, camera.Layers, camera.IsMain) = (depth, layers, true);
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
        sketch.Strokes = _ => drawn.Add(name);
        return sketch;
    }
}
