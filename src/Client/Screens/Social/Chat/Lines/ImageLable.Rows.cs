using System.Text;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// All pieces of a message are placed once, by the widths of their characters, so that even a full list needs no layout later.
public sealed partial class ImageLable
{
    private const float STAMP_WIDTH = 100, ReplySignTouchMargin = 5;
    private const int STAMP_STRING_LENGTH = 4;

    // The space that is left free at the end of a row.
    private const float LAYOUT_LEFT = 10;

    // Two multiples of the text's size: the width that must be free for one more character, and the height of a row.
    private const float CHAR_WIDTH = 23f / 22, RowHeight = 1.6f;

    // In the text size of the chat window. The mini chat has no indentation.
    private const float BlankWidth = 4.5f;

    // Rows begin with eight blanks. The first row may have a small picture in the place of three or six of them.
    private const float OwnSignRoom = 3 * BlankWidth, ReplySignRoom = 6 * BlankWidth;

    // Characters with which no row should begin, such as a full stop.
    private const string Closers = "、。！？」）】ー〜";

    private const int MostMovedCharacters = 4;

    private const string MiniStamp = "[stamp]";

    private readonly List<Transform> lineList = [];

    // The text that belongs to the last row, but has no object there yet.
    private readonly StringBuilder pending = new();

    private bool isMiniChatFull;

    /// <summary>The area in which the line is shown. Its width limits the rows.</summary>
    public Transform itemsArea { get; set; } = null!;

    public float textSize { get; set; } = TextSize.Large;

    /// <summary>The text of each row. In the place of a stamp is the name of its picture in braces.</summary>
    public IEnumerable<string> Rows => lineList.Select(row => string.Concat(row.Owner.Children.Select(TextOf)));

    private bool IsInLastRow => _isMiniChat && (lineList.Count + 1) * RowHeight * textSize > itemsArea.Height;

    public static string getStampUrl(string sign) => stampList.FirstOrDefault(stamp => stamp.sign == sign)?.path ?? "";

    /// <summary>
    /// Adds a text at the end of the last row. The signs of stamps in it become pictures. Markup has no effect.
    /// </summary>
    public void setText(string text, Color color, bool isBold = false, ChatHyperLinkData? link = null)
    {
        var style = new TextStyle { Size = textSize, Bold = isBold, Color = OnGlass(color), Markup = false };
        if (_isMiniChat) text = stampList.Aggregate(text, (result, stamp) => result.Replace(stamp.sign, MiniStamp));
        for (var i = 0; i < text.Length && !isMiniChatFull; i++)
        {
            if (StampSignAt(text, i) is { } sign)
            {
                EndSegment(style, link);
                if (IsNeedLineFeed(LastOrNewRow(), STAMP_WIDTH)) BreakRow(style);
                creatImage(sign, LastOrNewRow());
                i += STAMP_STRING_LENGTH - 1;
                continue;
            }

            // A row can't end between the two halves of one character.
            if (!char.IsLowSurrogate(text[i])) MakeRoomFor(text[i], style, link);
            if (!isMiniChatFull) pending.Append(text[i]);
        }

        EndSegment(style, link);
    }

    private static string TextOf(SceneObject piece) =>
        piece.Get<Text>()?.Value ?? $"{{{piece.Get<Image>()?.Sprite?.Name}}}";

    private static string? StampSignAt(string text, int i)
    {
        if (text[i] != '#' || i + STAMP_STRING_LENGTH > text.Length) return null;

        var sign = text.Substring(i, STAMP_STRING_LENGTH);
        return getStampUrl(sign) == "" ? null : sign;
    }

    // Makes a row longer by a certain width, and places a piece in the middle of this new room.
    private static void Put(Transform piece, Transform row, Vector2 size, float addedWidth)
    {
        piece.AnchorMin = piece.AnchorMax = new Vector2(0, 0.5f);
        piece.Size = size;
        piece.AnchoredPosition = new Vector2(row.Width + addedWidth / 2, 0);
        row.Size = new Vector2(row.Width + addedWidth, Math.Max(row.Height, size.Y));
    }

    private Transform LastOrNewRow() => lineList.Count > 0 ? lineList[^1] : CreatNewLine();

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
        // One closer may stick out at the end of a row, so that it doesn't begin the next row. So it needs no free width. But in
        // the mini chat's last row, that place is kept for the dots.
        var isCloser = Closers.Contains(letter);
        var mayStickOut = isCloser && !IsInLastRow;
        var needed = mayStickOut ? 0 : CHAR_WIDTH * textSize;
        if (!IsNeedLineFeed(LastOrNewRow(), PendingWidth(style) + needed)) return;

        if (IsInLastRow)
        {
            isMiniChatFull = true;
            pending.Append(Ellipsis);
            EndSegment(style, link);
            return;
        }

        // A second closer can't stick out as well. Some characters before it move to the next row with it, so that the row
        // doesn't begin with a closer.
        var moved = isCloser ? TakeCharactersToMove() : "";
        EndSegment(style, link);
        BreakRow(style);
        pending.Append(moved);
    }

    // Removes the closers at the end of the pending text and the character before them, and returns all these characters. If
    // there are too many to move, or no character before the closers, they stay, and this returns an empty text.
    private string TakeCharactersToMove()
    {
        var text = pending.ToString();
        var start = text.AsSpan().TrimEnd(Closers).Length - 1;
        if (start < 0 || text.Length - start > MostMovedCharacters) return "";

        pending.Length = start;
        return text[start..];
    }

    private void BreakRow(TextStyle style)
    {
        CreatNewLine();
        if (_isMiniChat) return;

        // Further rows are indented like the first one. The indentation is a piece of its own, so that it is never underlined as
        // a part of a link.
        pending.Append(EMPTY_SPACE);
        EndSegment(style, link: null);
    }

    private void EndSegment(TextStyle style, ChatHyperLinkData? link)
    {
        if (pending.Length == 0) return;

        var width = PendingWidth(style);
        var row = LastOrNewRow();
        var segment = creatText(row, style, link);
        Put(segment.Transform, row, new Vector2(width, RowHeight * textSize), width);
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

    private ChatHyperlink creatText(Transform row, TextStyle style, ChatHyperLinkData? link)
    {
        var piece = new SceneObject("Hytext", row.Owner);
        piece.Add<Text>().Style = style;
        var segment = piece.Add<ChatHyperlink>();
        segment.Data = link;

        // A tap anywhere on the mini chat opens the window, so there are no links in it.
        segment.isClickEnable = link is not null && !_isMiniChat;
        return segment;
    }

    private void creatImage(string sign, Transform row)
    {
        var image = new SceneObject("Stamp", row.Owner).Add<Image>();
        image.Sprite = ResoucesManage.LoadSprite(getStampUrl(sign));
        image.Touchable = sign == ReplySign;

        var signSize = image.Sprite?.Size ?? default;
        switch (sign)
        {
            case OwnSign: Put(image.Transform, row, signSize, OwnSignRoom); break;
            case ReplySign: Put(image.Transform, row, signSize, ReplySignRoom); break;
            default: Put(image.Transform, row, new Vector2(STAMP_WIDTH), STAMP_WIDTH); break;
        }

        if (sign != ReplySign) return;
        image.TouchMargin = ReplySignTouchMargin;
        image.Owner.Add<Button>().Clicked.Add(setFriendName);
    }

    private void SettleRows()
    {
        var width = lineList.Count == 0 ? 0 : lineList.Max(static row => row.Width);
        var left = _isMiniChat ? 0 : ChatLineFrame.Indent(chatinfo, itemsArea.Width - width);
        var height = 0f;
        foreach (var row in lineList)
        {
            row.AnchoredPosition = new Vector2(left, -height);
            height += row.Height;
        }

        Transform.AnchorMin = Transform.AnchorMax = Transform.Pivot = new Vector2(0, 0.5f);
        Transform.Size = new Vector2(itemsArea.Width, height);
        Transform.AnchoredPosition = Vector2.Zero;
        if (!_isMiniChat) frame.Show(chatinfo, Rect.Between(new Vector2(left, 0), new Vector2(left + width, height)));
    }
}
