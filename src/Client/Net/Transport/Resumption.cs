namespace Yorunami.Client;

/// <summary>
/// Lets a line go on over a new connection after a break. Each end tells how much it has heard, and says the rest again, so
/// that neither misses a word. The server keeps the player's place for some seconds.
/// </summary>
internal sealed class Resumption
{
    // On the present connection; after a break, what waits for the next one as well.
    private List<string> said = [];
    private int heard;
    private bool isInterrupted;
    private string? greeting;

    /// <summary>It broke again before the ends had agreed: nobody knows any more who has heard what.</summary>
    public bool IsHopeless => greeting is not null;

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
        heard = 0;
        return greeting = request.ToJson();
    }

    /// <returns>What the other end has not heard yet; none when it hasn't waited, and all that was under way has ended.</returns>
    public List<string>? GoOn(QVMResponse reply)
    {
        var model = new ResponseModel(reply.Model);
        var unheard = model.code == ApiInfoCode.SUCCESS ? said.Skip(model.API_INFO.Int("heard")).ToList() : null;
        said = [greeting!, .. unheard ?? []];
        (greeting, isInterrupted) = (null, false);
        return unheard;
    }
}
