namespace Yorunami.Client;

/// <summary>
/// Lets a line go on over a new connection after a break. Each end tells how much it has heard since the line first opened,
/// and says the rest again, so that neither misses a word, however often it breaks. The greetings are not counted. The
/// server keeps the player's place for some seconds.
/// </summary>
internal sealed class Resumption
{
    // The requests that the other end may not have heard, and how many came before them.
    private List<string> said = [];
    private int settled;
    private int heard;
    private bool isInterrupted;

    public void NoteHeard() => heard++;

    public void Interrupt() => isInterrupted = true;

    /// <returns>Whether the request has to wait for the next connection.</returns>
    public bool HoldsBack(string request)
    {
        said.Add(request);
        return isInterrupted;
    }

    /// <returns>What to say first; none where nothing was said before.</returns>
    public string? Greet()
    {
        if (!isInterrupted) return null;
        var request = QVMRequestConfig.InitQVMConfig();
        request.Path = ApiPaths.PVP_RESUME;
        request.Parameters.Add("playerId", DataManage.Player.playerId);
        request.Parameters.Add("heard", heard);
        return request.ToJson();
    }

    /// <returns>What the other end has not heard yet; none when it hasn't waited, and all that was under way has ended.</returns>
    public List<string>? GoOn(QVMResponse reply)
    {
        isInterrupted = false;
        var model = new ResponseModel(reply.Model);
        if (model.code != ApiInfoCode.SUCCESS)
        {
            (said, settled, heard) = ([], 0, 0);
            return null;
        }

        var heardThere = model.API_INFO.Int("heard");
        (said, settled) = ([.. said.Skip(heardThere - settled)], heardThere);
        return said;
    }
}
