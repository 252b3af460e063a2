using System.Text;

namespace Yorunami.Client;

/// <summary>A picture from the web. It is downloaded once and then kept on the device.</summary>
public sealed class WebPicture : ICompletion
{
    private readonly string url;

    // The download, or null if none is needed, or if its picture has already been taken.
    private HttpRequest? download;
    private Sprite? sprite;

    private WebPicture(string url) => this.url = url;

    public bool IsDone => download?.IsDone ?? true;

    private static Dictionary<string, WebPicture> httpImages => Host.Service<Downloads>().Running;

    // The name is a hash of the address. If the address itself were the path, the picture could overwrite a file of the game.
    private string File => FileManage.PathFormat($"WebPictures/{FileManage.GetFileHash(Encoding.UTF8.GetBytes(url))}.jpg");

    /// <summary>Starts a download, unless one is running or the picture is on the device.</summary>
    public static WebPicture Of(string url)
    {
        if (httpImages.TryGetValue(url, out var running) && running.download!.Error is null) return running;

        var picture = new WebPicture(url);
        if (!IsAcceptable(url))
        {
            Log.Warning("Not the address of a picture:", url);
            return picture;
        }

        var stored = FileManage.Exists(picture.File) ? FileManage.ReadTexture2D(picture.File) : null;
        if (stored is not null)
        {
            picture.sprite = SpriteOf(stored);
            return picture;
        }

        picture.download = Http.Get(url);
        httpImages[url] = picture;
        return picture;
    }

    /// <summary>
    /// Returns the picture, or null if it couldn't be loaded. To be called when the download has ended. The first call also
    /// stores the picture on the device.
    /// </summary>
    public Sprite? Take()
    {
        if (download is null || !download.IsDone) return sprite;

        // If this download has failed, another one may have taken its place.
        if (httpImages.GetValueOrDefault(url) == this) httpImages.Remove(url);
        var ended = download;
        download = null;
        if (ended.Error is null && Pictures.Decode(ended.Bytes) is { } texture)
        {
            Log.LogInfo("加载网络链接图片资源：" + url);
            FileManage.WriteAllBytes(File, texture.EncodeJpeg());
            sprite = SpriteOf(texture);
        }
        else
        {
            Log.Err(url + "加载网络链接图片资源失败。。" + (ended.Error ?? "not a picture"));
        }

        return sprite;
    }

    private static bool IsAcceptable(string url)
    {
        var isOfTheWeb = Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
        var leadsUpwards = url.Split('/', '\\').Contains("..");
        return isOfTheWeb && !leadsUpwards;
    }

    private static Sprite SpriteOf(Texture texture) =>
        new(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(texture.Width, texture.Height));

    private sealed class Downloads : HostService
    {
        public Dictionary<string, WebPicture> Running { get; } = [];
    }
}
