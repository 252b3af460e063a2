namespace Yorunami.Play.Tests;

/// <summary>The rooms behind the screens. Some are drawn in two planes, which move as the room appears.</summary>
public sealed class RoomTests
{
    [Fact]
    public void ARoomInPlanesSettlesIntoOnePictureAndAnyOtherStandsStill() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var shop = Make("room-shop");
        var windows = Make("room-windows");

        game.Wait(0.2);
        Assert.True(shop.near.Enabled && shop.near.Transform.LocalScale.X > shop.far.Transform.LocalScale.X);
        Assert.Equal((false, 1), (windows.near.Enabled, windows.RendererAlpha));

        game.Wait(1);
        Assert.Equal((false, false, 1), (shop.far.Enabled, shop.near.Enabled, shop.RendererAlpha));

        static Room Make(string name) =>
            new Template("room.xml", $"""<Kit.Room sprite="bg/{name}"/>""").Copy(SceneConstant.UIContainer).Get<Room>()!;
    });
}
