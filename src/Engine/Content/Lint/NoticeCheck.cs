namespace Engine.Content;

/// <summary>Credits and licences are for people to read.</summary>
sealed class NoticeCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        audit.Accept(audit.Content.All("", ".md"));
        audit.Accept(audit.Content.All("Audio", ".txt"));
        audit.Accept(audit.Content.All("Fonts", ".txt"));
    }
}
