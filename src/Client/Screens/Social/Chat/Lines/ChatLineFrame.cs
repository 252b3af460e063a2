namespace Yorunami.Client;

/// <summary>What surrounds a line in the chat window: the ground behind the words, the speaker's face, and the time.</summary>
public sealed class ChatLineFrame : Component
{
    private const float SideMargin = 10, VerticalMargin = 2, RoomForFace = 24;

    /// <summary>
    /// The colours of the ground for the words of others, for the player's own words, and for news about a unit or disc that
    /// somebody has got.
    /// </summary>
    public Color speech, ownSpeech, news;

    [Wired] public Image ground = null!;
    [Wired] public SceneObject head = null!;

    /// <summary>The mark before news and official messages.</summary>
    [Wired] public SceneObject onAir = null!;

    [Wired] public GameImage face = null!;
    [Wired] public Text time = null!;

    /// <summary>How far the rows of a line are moved to the right. The player's own words end at the right edge.</summary>
    /// <param name="roomLeft">The difference between the width of the list and that of the rows.</param>
    public static float Indent(ChatItemInfo line, float roomLeft) => line.IsOwn && IsFromPlayer(line) ? roomLeft - SideMargin : 0;

    /// <summary>Shows what surrounds a line of a player, an official message or news. Any other line is only text.</summary>
    public void Show(ChatItemInfo line, Rect textArea)
    {
        var isOfficial = line.targetMsgType == ChatType.TargetMessageType.OFFICIAL_ARTIST;
        var isAboutUnitOrDisc = line.unitID != -1 || line.discID != -1;
        var isNews = isAboutUnitOrDisc && !isOfficial;
        var isOnAir = isOfficial || isNews;
        if (!isOnAir && !IsFromPlayer(line)) return;

        Owner.SetActive(true);
        onAir.SetActive(isOnAir);
        time.Value = line.creatTime > 0 ? WhenSaid(line.creatTime) : "";
        if (isNews) ground.Color = news;
        else ground.Color = line.IsOwn ? ownSpeech : speech;

        // The template's ground is as wide as the list, which is right for news and official messages.
        if (isOnAir) return;

        // The words of others begin with blanks, which leave room for the face. The ground begins after the face.
        var start = line.IsOwn ? -SideMargin : RoomForFace;
        SpanGround(textArea.Min.X + start, textArea.Max.X + SideMargin, textArea.Height);

        // A private line of somebody else has the mark for answering in the place of the face.
        if (line.IsOwn || line.targetMsgType == ChatType.TargetMessageType.PRIVATE) return;
        UIIconFactory.GetUserIcon(line.senderSnsIconUrl, face, line.senderGender);
        head.SetActive(face.Sprite != null);
    }

    // Private lines are kept for weeks, so the hour alone wouldn't say when an older one was written.
    private static string WhenSaid(long time)
    {
        var isFromToday = GlobalManager.GetTime(time).Date == GlobalManager.GetInstance().NowDateTime.Date;
        return GuildManager.DateText(time, isFromToday ? "HH:mm" : "M/d");
    }

    private static bool IsFromPlayer(ChatItemInfo line)
    {
        if (line.playerName == "") return false;
        return line.targetMsgType
            is ChatType.TargetMessageType.ALL or ChatType.TargetMessageType.SOCIETY or ChatType.TargetMessageType.PRIVATE;
    }

    private void SpanGround(float left, float right, float height)
    {
        var place = ground.Transform;
        place.AnchorMin = place.AnchorMax = place.Pivot = Vector2.UnitY;
        place.AnchoredPosition = new Vector2(left, VerticalMargin);
        place.Size = new Vector2(right - left, height + 2 * VerticalMargin);
    }
}
