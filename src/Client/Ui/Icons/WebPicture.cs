using System.Text;

namespace Yorunami.Client;

/// <summary>A picture from the web: downloaded once for all who ask meanwhile, and read from the device from then on.</summary>
public sealed class WebPicture : ICompletion
{
    private readonly string url;
    private HttpRequest? download;
    private Sprite? sprite;

    private WebPicture(string url) => this.url = url;

    public bool IsDone => download?.IsDone ?? true;

    private static Dictionary<string, WebPicture> httpImages => Host.Service<Downloads>().Running;

    // Players choose these addresses, so no part of one goes into the name: it could reach any file of the game.
    private string File => FileManage.PathFormat($"WebPictures/{FileManage.GetFileHash(Encoding.UTF8.GetBytes(url))}.jpg");

    public static WebPicture Of(string url)
    {
        if (httpImages.TryGetValue(url, out var running) && running.download!.Error is null) return running;
        var picture = new WebPicture(url);
        if (!IsAcceptable(url)) Log.Warning("Not the address of a picture:", url);
        else if (FileManage.Exists(picture.File) && FileManage.ReadTexture2D(picture.File) is { } stored)
            picture.sprite = Whole(stored);
        else (picture.download, httpImages[url]) = (Http.Get(url), picture);
        return picture;
    }

    /// <summary>Once it is done: the picture, or none if it could not be had. Whoever comes first stores it.</summary>
    public Sprite? Take()
    {
        if (download is not { IsDone: true } done) return sprite;
        if (httpImages.GetValueOrDefault(url) == this) httpImages.Remove(url);
        download = null;
        if (done.Error is null && Pictures.Decode(done.Bytes) is { } texture)
        {
            Log.LogInfo("加载网络链接图片资源：" + url);
            FileManage.WriteAllBytes(File, texture.EncodeJpeg());
            sprite = Whole(texture);
        }
        else
        {
            Log.Err(url + "加载网络链接图片资源失败。。" + (done.Error ?? "not a picture"));
        }

        return sprite;
    }

    private static bool IsAcceptable(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && address.Scheme is "http" or "https"
        && !url.Split('/', '\\').Contains("..");

    private static Sprite Whole(Texture texture) =>
        new(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(texture.Width, texture.Height));

    private sealed class Downloads : HostService
    {
        public Dictionary<string, WebPicture> Running { get; } = [];
    }
}
