namespace Yorunami.Client;

/// <summary>Has an image, a list and an array of images, to try how a template sets them.</summary>
public sealed class TestImage : Component
{
    public Image? image;
    public List<Image> imageList = [];
    public Image?[] imageArray = new Image?[2];
}
