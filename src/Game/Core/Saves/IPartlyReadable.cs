namespace Orvane.Core;

/// <summary>A record that is of use although some of it is lost. Its file is copied before it is written over.</summary>
interface IPartlyReadable
{
    bool HasLosses { get; }

    /// <summary>Takes out what the losses have left without sense.</summary>
    void DropRemains() { }
}
