namespace Yorunami.Engine;

/// <summary>Finds who handles a pointer event, and tells them.</summary>
internal static class Receivers
{
    /// <summary>The object itself or its nearest ancestor with a running handler of that kind.</summary>
    public static SceneObject? Nearest<THandler>(SceneObject? start)
    {
        for (var candidate = start; candidate is not null; candidate = candidate.Parent)
        {
            foreach (var component in candidate.Components)
                if (component.IsRunning && component is THandler) return candidate;
        }

        return null;
    }

    /// <summary>Reaches a hidden object too: what was pressed or entered must hear the end of it.</summary>
    public static void Send<THandler>(SceneObject? receiver, PointerEvent pointer, Action<THandler, PointerEvent> call)
    {
        if (receiver is null) return;
        foreach (var component in receiver.Components)
        {
            if (component.IsGone || !component.Enabled || component is not THandler handler) continue;
            try
            {
                call(handler, pointer);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, component);
            }
        }
    }
}
