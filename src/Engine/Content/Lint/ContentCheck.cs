namespace Engine.Content;

/// <summary>
/// Reads one kind of content with the reader that the game uses, and reports what is wrong with it. A check lives in
/// the area whose files it reads; the linter finds it by itself.
/// </summary>
public abstract class ContentCheck
{
    public abstract void Run(ContentAudit audit);

    /// <summary>Comes when all files have been read: now it is known what nobody names.</summary>
    public virtual void FindUnused(ContentAudit audit)
    {
    }
}
