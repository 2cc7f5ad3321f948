/// <summary>A mode in which the party moves over a map. Screens that interrupt it come back to the last one.</summary>
public interface ITravelManager;

/// <summary>A travel mode whose map stays loaded behind other screens.</summary>
public interface ITravel;
