namespace Yorunami.Server;

/// <summary>A feature in which the townspeople take part.</summary>
internal interface ITownLife
{
    /// <summary>
    /// Once after each start, when all have their documents and before any other deed; the clock stands at the city's
    /// founding. What it makes may be there already.
    /// </summary>
    void OnTownOpened() { }

    /// <summary>The visitor has just logged in. Book what follows as deeds of their own: then one may fail alone.</summary>
    void OnVisit(Townsperson visitor) { }

    /// <summary>
    /// The clock is about to be set back to the present time. Townspeople will live the days after it again, so what those have
    /// brought them is taken back; persons keep what they got.
    /// </summary>
    void OnDaysUndone() { }
}
