using System.Text;
using System.Text.RegularExpressions;

namespace Yorunami.Client;

/// <summary>
/// A text that can contain pictures and links: <c>&lt;quad name=PATH size=N width=N /&gt;</c> shows a picture, and
/// <c>&lt;a href=NAME&gt;…&lt;/a&gt;</c> is a link.
/// </summary>
public partial class LinkImgText : Text, IClickHandler
{
    private static readonly PerHost<Func<string, Sprite?>?> Loader = new();

    private readonly List<(Image Image, int Index)> pictures = [];
    private readonly List<Image> m_ImagesPool = [];
    private readonly List<HrefInfo> m_HrefInfos = [];
    private string m_OutputText = "";

    public LinkImgText() => Touchable = true;

    /// <summary>Returns the sprite for a picture's name. Null takes the pictures from the built-in resources.</summary>
    public static ref Func<string, Sprite?>? funLoadSprite => ref Loader.Value;

    public Signal<string> onHrefClick { get; } = new();

    public override string Value
    {
        get => base.Value;
        set
        {
            base.Value = value;
            m_OutputText = GetOutputText(base.Value);
            UpdateQuadImage();
            Rearrange();
        }
    }

    protected override string Shown => m_OutputText;

    public void OnClick(PointerEvent pointer)
    {
        // If the text has changed since it was drawn, this calls OnArranged, which finds out where the links are now.
        Arranged();
        var point = Transform.ScreenToLocal(pointer.Position);
        var clicked = m_HrefInfos.Find(link => link.boxes.Exists(box => box.Contains(point)));
        if (clicked is not null) onHrefClick.Invoke(clicked.name);
    }

    /// <summary>Returns the text with its links in blue, and remembers where the links are.</summary>
    protected virtual string GetOutputText(string outputText)
    {
        m_HrefInfos.Clear();
        var output = new StringBuilder();
        var position = 0;
        foreach (Match link in HrefTag().Matches(outputText))
        {
            var name = link.Groups[1].Value;
            var words = link.Groups[2].Value;
            output.Append(outputText[position..link.Index]).Append("<color=blue>");
            m_HrefInfos.Add(new HrefInfo(name, output.Length..(output.Length + words.Length), []));
            output.Append(words).Append("</color>");
            position = link.Index + link.Length;
        }

        return output.Append(outputText[position..]).ToString();
    }

    protected override void OnArranged(Span<CharacterQuad> quads)
    {
        // Each character has a quad, even the characters of markup. So a character and its quad have the same index.
        foreach (var (image, index) in pictures)
            image.Transform.LocalPosition = new Vector3(quads[index].Box.Min + image.Transform.Size / 2, 0);
        foreach (var link in m_HrefInfos) BoxEachLine(quads[link.characters], link.boxes);
    }

    private static void BoxEachLine(ReadOnlySpan<CharacterQuad> characters, List<Rect> boxes)
    {
        boxes.Clear();
        foreach (var (box, _, _) in characters)
        {
            if (box.Width <= 0) continue;

            // Y grows upwards, so the characters of a new line are below the last box.
            var isNewLine = boxes.Count == 0 || box.Centre.Y < boxes[^1].Y;
            if (isNewLine) boxes.Add(box);
            else boxes[^1] = Rect.Between(Vector2.Min(boxes[^1].Min, box.Min), Vector2.Max(boxes[^1].Max, box.Max));
        }
    }

    private void UpdateQuadImage()
    {
        pictures.Clear();
        m_ImagesPool.RemoveAll(image => image == null);
        foreach (Match tag in ImageTag().Matches(m_OutputText))
        {
            var name = tag.Groups[1].Value;

            // The picture is a square, so the tag's width isn't read. If the size is a percentage, the picture is as large as the
            // letters.
            var size = float.TryParse(tag.Groups[2].Value, out var side) ? side : FontSize;
            var image = PooledImage(pictures.Count);
            image.Sprite = funLoadSprite is null ? Resources.BuiltIn<Sprite>(name) : funLoadSprite(name);
            image.RendererAlpha = image.Sprite == null ? 0 : 1;
            image.Transform.Size = new Vector2(size);
            pictures.Add((image, tag.Index));
        }

        foreach (var (index, image) in m_ImagesPool.Index()) image.Enabled = index < pictures.Count;
    }

    private Image PooledImage(int index)
    {
        // If the text's object was copied, the copy already has images inside. They are used first.
        if (m_ImagesPool.Count == 0) m_ImagesPool.AddRange(Owner.GetAllInTree<Image>());
        if (index == m_ImagesPool.Count) m_ImagesPool.Add(new SceneObject("Image", Owner).Add<Image>());
        return m_ImagesPool[index];
    }

    [GeneratedRegex(@"<quad name=(.+?) size=(\d*\.?\d+%?) width=(\d*\.?\d+%?) />", RegexOptions.Singleline)]
    private static partial Regex ImageTag();

    [GeneratedRegex(@"<a href=([^>\n\s]+)>(.*?)(</a>)", RegexOptions.Singleline)]
    private static partial Regex HrefTag();

    private sealed record HrefInfo(string name, Range characters, List<Rect> boxes);
}
