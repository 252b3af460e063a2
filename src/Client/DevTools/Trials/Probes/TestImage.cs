namespace Yorunami.Client;

/// <summary>Tries how a template fills an image, a list and an array.</summary>
public sealed class TestImage : Component
{
    public Image? image;
    public List<Image> imageList = [];
    public Image?[] imageArray = new Image?[2];
}
