using System.Text;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// How pieces flow into rows. They are placed once, by the widths of their characters, so a full list costs a frame no layout.
public sealed partial class ImageLable
{
    private const float STAMP_WIDTH = 100, LAYOUT_LEFT = 10;
    private const int STAMP_STRING_LENGTH = 4;

    // In text sizes: the room that one more character is taken to need, and the height of a row of text.
    private const float CHAR_WIDTH = 23f / 22, RowHeight = 1.6f;

    // With the blanks around it, a mark takes the room of the indentation.
    private const float OwnMarkRoom = 13.5f, ReplyMarkRoom = 27;

    /// <summary>No row begins with one: the first hangs into the margin, a second takes what it closes along.</summary>
    private const string Closers = "、。！？」）】ー〜";

    private const int MostTaken = 4;

    private const string MiniStamp = "[stamp]";

    private readonly List<Transform> lineList = [];
    private readonly StringBuilder pending = new();
    private bool isCut;

    /// <summary>Its width limits a row.</summary>
    public Transform itemsArea { get; set; } = null!;

    public float textSize { get; set; } = TextSize.Large;

    /// <summary>What each row shows, with a stamp as its picture's name in braces.</summary>
    public IEnumerable<string> Rows => lineList.Select(row => string.Concat(row.Owner.Children.Select(
        piece => piece.Get<Text>()?.Value ?? $"{{{piece.Get<Image>()?.Sprite?.Name}}}")));

    private Transform objLine => lineList.Count > 0 ? lineList[^1] : CreatNewLine();

    private bool IsInLastRow => _isMiniChat && (lineList.Count + 1) * RowHeight * textSize > itemsArea.Height;

    /// <summary>Empty for a text that is no stamp's sign.</summary>
    public static string getStampUrl(string sign) => stampList.LastOrDefault(stamp => stamp.sign == sign)?.path ?? "";

    /// <summary>Adds a piece after what the rows hold. Nothing in it is markup.</summary>
    public void setText(string text, Color color, bool isBold = false, ChatHyperLinkData? link = null)
    {
        var style = new TextStyle { Size = textSize, Bold = isBold, Color = OnGlass(color), Markup = false };
        if (_isMiniChat) text = stampList.Aggregate(text, (words, stamp) => words.Replace(stamp.sign, MiniStamp));
        for (var i = 0; i < text.Length && !isCut; i++)
        {
            if (SignAt(text, i) is { } sign)
            {
                EndSegment(style, link);
                if (IsNeedLineFeed(objLine, STAMP_WIDTH)) BreakRow(style);
                creatImage(sign, objLine);
                i += STAMP_STRING_LENGTH - 1;
                continue;
            }

            if (!char.IsLowSurrogate(text[i])) MakeRoomFor(text[i], style, link);
            if (!isCut) pending.Append(text[i]);
        }

        EndSegment(style, link);
    }

    private static string? SignAt(string text, int i) =>
        text[i] == '#' && i + STAMP_STRING_LENGTH <= text.Length && text.Substring(i, STAMP_STRING_LENGTH) is var sign
        && getStampUrl(sign) != "" ? sign : null;

    private static void Put(Transform piece, Transform row, Vector2 size, float room)
    {
        piece.AnchorMin = piece.AnchorMax = new Vector2(0, 0.5f);
        (piece.Size, piece.AnchoredPosition) = (size, new Vector2(row.Width + room / 2, 0));
        row.Size = new Vector2(row.Width + room, Math.Max(row.Height, size.Y));
    }

    private bool IsNeedLineFeed(Transform row, float addedWidth) => row.Width + addedWidth >= itemsArea.Width - LAYOUT_LEFT;

    private float PendingWidth(TextStyle style)
    {
        var width = 0f;
        foreach (var chunk in pending.GetChunks())
            foreach (var letter in chunk.Span.EnumerateRunes()) width += style.AdvanceOf(letter.Value);
        return width;
    }

    private void MakeRoomFor(char letter, TextStyle style, ChatHyperLinkData? link)
    {
        var needed = Closers.Contains(letter) && !IsInLastRow ? 0 : CHAR_WIDTH * textSize;
        if (!IsNeedLineFeed(objLine, PendingWidth(style) + needed)) return;
        isCut = IsInLastRow;
        if (isCut) pending.Append(Ellipsis);
        var closed = !isCut && Closers.Contains(letter) ? TakeClosed() : "";
        EndSegment(style, link);
        if (!isCut) BreakRow(style);
        pending.Append(closed);
    }

    // A long run of them is cut like any other text.
    private string TakeClosed()
    {
        var words = pending.ToString();
        var start = words.AsSpan().TrimEnd(Closers).Length - 1;
        if (start < 0 || words.Length - start > MostTaken) return "";
        pending.Length = start;
        return words[start..];
    }

    private void BreakRow(TextStyle style)
    {
        CreatNewLine();
        if (!_isMiniChat) pending.Append(EMPTY_SPACE);
        EndSegment(style, link: null);
    }

    private void EndSegment(TextStyle style, ChatHyperLinkData? link)
    {
        if (pending.Length == 0) return;
        var width = PendingWidth(style);
        var segment = creatText(objLine, style, link);
        Put(segment.Transform, objLine, new Vector2(width, RowHeight * textSize), width);
        segment.text = pending.ToString();
        pending.Clear();
    }

    private Transform CreatNewLine()
    {
        var row = new SceneObject("Line", Owner).Transform;
        row.AnchorMin = row.AnchorMax = row.Pivot = Vector2.UnitY;
        lineList.Add(row);
        return row;
    }

    // A tap on the mini chat opens the window, wherever it lands.
    private ChatHyperlink creatText(Transform row, TextStyle style, ChatHyperLinkData? link)
    {
        var piece = new SceneObject("Hytext", row.Owner);
        piece.Add<Text>().Style = style;
        var segment = piece.Add<ChatHyperlink>();
        (segment.Data, segment.isClickEnable) = (link, link is not null && !_isMiniChat);
        return segment;
    }

    private void creatImage(string sign, Transform row)
    {
        var image = new SceneObject("Stamp", row.Owner).Add<Image>();
        (image.Sprite, image.Touchable) = (ResoucesManage.LoadSprite(getStampUrl(sign)), sign == ReplyMark);
        var room = sign switch { OwnMark => OwnMarkRoom, ReplyMark => ReplyMarkRoom, _ => STAMP_WIDTH };
        Put(image.Transform, row, room == STAMP_WIDTH ? new Vector2(room) : image.Sprite?.Size ?? default, room);
        if (sign != ReplyMark) return;
        image.TouchMargin = LAYOUT_LEFT / 2;
        image.Owner.Add<Button>().Clicked.Add(setFriendName);
    }

    private void SettleRows()
    {
        var width = lineList.Max(static row => (float?)row.Width) ?? 0;
        var left = _isMiniChat ? 0 : ChatLineSetting.Indent(chatinfo, itemsArea.Width - width);
        var height = 0f;
        foreach (var row in lineList)
        {
            row.AnchoredPosition = new Vector2(left, -height);
            height += row.Height;
        }

        Transform.AnchorMin = Transform.AnchorMax = Transform.Pivot = new Vector2(0, 0.5f);
        (Transform.Size, Transform.AnchoredPosition) = (new Vector2(itemsArea.Width, height), Vector2.Zero);
        if (!_isMiniChat) setting.Show(chatinfo, Rect.Between(new Vector2(left, 0), new Vector2(left + width, height)));
    }
}
